/*
 * Keeps a stack of camera effects and lets each shift the camera position in turn. `ApplyTo`
 * passes one `CameraInfo` through all of them, so their shifts add up, while the original position
 * and centre in it stay as a fixed reference. The punch is a shake that fades with time and, if
 * wanted, with distance.
 */
#include "game/camera/CameraModifiers.h"

#include "base/utils/Interpolation.h"
#include "framework/platform/users/LocalUsers.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

CameraInfo::CameraInfo(Vector2 position, int ticksPassed)
    : CameraPosition(position), OriginalCameraCenter(position + Vector2(Main::screenWidth(), Main::screenHeight()) / 2),
      OriginalCameraPosition(position), TicksPassed(ticksPassed) {}

void CameraModifierStack::Add(std::unique_ptr<ICameraModifier> modifier) {
    RemoveIdenticalModifiers(Deref(modifier));
    _modifiers.push_back(std::move(modifier));
}

void CameraModifierStack::RemoveIdenticalModifiers(const ICameraModifier& modifier) {
    // Modifiers without an identity are never replaced, so any number of them can run together.
    if (modifier.UniqueIdentity()) {
        std::erase_if(_modifiers,
                      [&](const auto& held) { return held->UniqueIdentity() == modifier.UniqueIdentity(); });
    }
}

void CameraModifierStack::ClearFinishedModifiers() {
    std::erase_if(_modifiers, [](const auto& held) { return held->Finished(); });
}

void CameraModifierStack::ApplyTo(Vector2& cameraPosition, int ticksPassed) {
    CameraInfo info(cameraPosition, ticksPassed);
    // Clearing before the updates lets a modifier that finishes in one call still have its last
    // shift applied.
    ClearFinishedModifiers();
    for (const auto& modifier : _modifiers) {
        modifier->Update(info);
    }
    cameraPosition = info.CameraPosition;
}

PunchCameraModifier::PunchCameraModifier(Vector2 startPosition, Vector2 direction, float strength,
                                         float vibrationCyclesPerSecond, int frames, float distanceFalloff,
                                         std::optional<std::string> uniqueIdentity)
    : _framesToLast(frames), _startPosition(startPosition), _direction(direction), _distanceFalloff(distanceFalloff),
      _strength(strength), _vibrationCyclesPerSecond(vibrationCyclesPerSecond),
      _uniqueIdentity(std::move(uniqueIdentity)) {}

void PunchCameraModifier::Update(CameraInfo& cameraInfo) {
    const float frame = ToFloat(_framesLasted);
    // Starts at full swing, as the cosine of 0 is 1. At 6 cycles per second, frame 5 is half a
    // cycle and swings fully the other way.
    const float wave = std::cos(_vibrationCyclesPerSecond * (frame / 60) * MathHelper::TwoPi);
    const float timeFactor = Utils::Remap(frame, 0, ToFloat(_framesToLast), 1, 0);
    // Measured from the original centre, so shifts by earlier modifiers do not change the falloff.
    const float distance = Vector2::Distance(_startPosition, cameraInfo.OriginalCameraCenter);
    const float distanceFactor = _distanceFalloff == NoFalloff ? 1 : Utils::Remap(distance, 0, _distanceFalloff, 1, 0);
    cameraInfo.CameraPosition += _direction * wave * _strength * timeFactor * distanceFactor;
    // Every user who shares the screen is shaken in every frame.
    _framesLasted += Main::IsPrimaryUser() ? cameraInfo.TicksPassed : 0;
    _finished = _framesLasted >= _framesToLast;
}

} // namespace sod
