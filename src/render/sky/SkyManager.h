#pragma once

// Custom skies: effects drawn among the layers of the backdrop. A depth is a distance: what lies at depth 3 moves a
// third as fast as the world.

#include "render/effects/EffectManager.h"

namespace sod {

class SpriteBatch;
struct GameTime;

class CustomSky : public GameEffect {
public:
    bool IsVisible() override { return true; }

    virtual void Update(const GameTime& gameTime) = 0;

    /// Draws what lies between the two depths.
    virtual void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) = 0;

    /// Stays true after `Deactivate` until the sky has left.
    virtual bool IsActive() const = 0;

    virtual void Reset() = 0;
    virtual Color OnTileColor(Color inColor) const { return inColor; }
    virtual float GetCloudAlpha() const { return 1; }
};

/// One local user's skies. The active ones are drawn in the order they were last activated.
class SkyManager final : public EffectManager<CustomSky> {
public:
    /// The far bound of the slice that holds a sky's own backdrop.
    static constexpr float FarthestDepth = std::numeric_limits<float>::max();

    /// The current user's.
    static inline SkyManager* Instance = nullptr;

    SkyManager() : EffectManager("sod::CustomSky") {}

    /// Steps the active skies once for every tick of world time, and drops those that have left.
    void Update(const GameTime& gameTime);

    /// Stops all skies at once.
    void Reset();

    // Drawing restarts the batch, and leaves it open.
    void Draw(SpriteBatch& spriteBatch) { DrawDepthRange(spriteBatch, -FarthestDepth, FarthestDepth); }
    void DrawDepthRange(SpriteBatch& spriteBatch, float minDepth, float maxDepth);

    // These draw on from the depth that the frame has reached.
    void DrawToDepth(SpriteBatch& spriteBatch, float minDepth);
    void DrawRemainingDepth(SpriteBatch& spriteBatch);
    void ResetDepthTracker() { _lastDepth = FarthestDepth; }
    void SetStartingDepth(float depth) { _lastDepth = depth; }

    Color ProcessTileColor(Color color) const;
    float ProcessCloudAlpha() const;

private:
    void OnActivate(CustomSky& effect, Vector2 position) override;

    float _lastDepth = 0;
    std::list<CustomSky*> _activeSkies;
};

/// The elements of a list ordered by depth that a slice draws: those before the first that is as near as `minDepth`,
/// from the first that is nearer than `maxDepth`.
template <class Element, class DepthOf>
std::span<Element> InDepthWindow(std::span<Element> elements, float minDepth, float maxDepth, DepthOf depthOf) {
    const auto end = std::ranges::find_if(elements, [=](float depth) { return depth <= minDepth; }, depthOf);
    const auto start =
        std::ranges::find_if(elements.begin(), end, [=](float depth) { return depth < maxDepth; }, depthOf);
    return {start, end};
}

/// Where on the screen something of a sky appears. `depthScale` is how much of the view's motion it follows.
Vector2 ProjectFromSky(Vector2 worldPosition, Vector2 depthScale);

/// Repeats a projected point across the sky, which is 4000 pixels around.
Vector2 WrapAroundSky(Vector2 screenPoint);

bool IsInSkyView(Vector2 screenPoint);

} // namespace sod
