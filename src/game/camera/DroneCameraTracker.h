#pragma once

#include "base/math/Vector2.h"

namespace sod {

class Projectile;

/// Lets the camera follow the local player's remote-controlled drone.
class DroneCameraTracker {
public:
    void Track(const Projectile& projectile);
    void Clear() { _trackedProjectile = kNone; }
    void WorldClear() { *this = {}; }

    /// Gives the drone's centre while it lives and the player is looking through it.
    bool TryTracking(Vector2& cameraPosition);
    bool IsInUse() const { return _inUse; }

private:
    static constexpr int kNone = -1;

    void ValidateTrackedProjectile();

    int _trackedProjectile = kNone;
    int _lastTrackedType = 0;
    bool _inUse = false;
};

} // namespace sod
