#pragma once

#include <optional>
#include <string>
#include <vector>

namespace sod {

struct CameraInfo {
    /// Takes the current user's screen size.
    CameraInfo(Vector2 position, int ticksPassed);

    /// The view's top left; modifiers add their offsets to it.
    Vector2 CameraPosition;
    Vector2 OriginalCameraCenter;
    Vector2 OriginalCameraPosition;
    /// Since the last frame.
    int TicksPassed;
};

/// A short-lived displacement of the view.
class ICameraModifier {
public:
    virtual ~ICameraModifier() = default;

    /// A new modifier replaces those of the same identity; without one they add up.
    virtual const std::optional<std::string>& UniqueIdentity() const = 0;
    virtual void Update(CameraInfo& cameraInfo) = 0;
    virtual bool Finished() const = 0;
};

class CameraModifierStack {
public:
    void Add(std::unique_ptr<ICameraModifier> modifier);
    /// Runs every modifier for one frame.
    void ApplyTo(Vector2& cameraPosition, int ticksPassed);

private:
    void RemoveIdenticalModifiers(const ICameraModifier& modifier);
    void ClearFinishedModifiers();

    std::vector<std::unique_ptr<ICameraModifier>> _modifiers;
};

/// A vibration along a direction that dies down with time and with the view's distance from where it started.
class PunchCameraModifier final : public ICameraModifier {
public:
    static constexpr float NoFalloff = -1;

    PunchCameraModifier(Vector2 startPosition, Vector2 direction, float strength, float vibrationCyclesPerSecond,
                        int frames, float distanceFalloff = NoFalloff, std::optional<std::string> uniqueIdentity = {});

    const std::optional<std::string>& UniqueIdentity() const override { return _uniqueIdentity; }
    void Update(CameraInfo& cameraInfo) override;
    bool Finished() const override { return _finished; }

private:
    int _framesToLast;
    Vector2 _startPosition;
    Vector2 _direction;
    float _distanceFalloff;
    float _strength;
    float _vibrationCyclesPerSecond;
    int _framesLasted = 0;
    std::optional<std::string> _uniqueIdentity;
    bool _finished = false;
};

namespace Main {

/// Shared by all local users.
inline CameraModifierStack CameraModifiers;

} // namespace Main
} // namespace sod
