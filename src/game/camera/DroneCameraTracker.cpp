/*
 * Remembers one projectile by its slot and gives its centre as the camera position. Each
 * TryTracking call first checks that the slot still holds the same drone, then records the
 * outcome, which IsInUse reports until the next such call.
 */
#include "game/camera/DroneCameraTracker.h"

#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

void DroneCameraTracker::Track(const Projectile& projectile) {
    _trackedProjectile = projectile.whoAmI;
    _lastTrackedType = projectile.type;
}

void DroneCameraTracker::ValidateTrackedProjectile() {
    if (_trackedProjectile == kNone) {
        return;
    }
    const Projectile& drone = Main::projectile[_trackedProjectile];
    // A slot may hold another projectile by now, so an active one must match in type and owner,
    // too.
    const bool isStillOurDrone = drone.active && drone.type == _lastTrackedType && drone.owner == Main::myPlayer();
    if (!isStillOurDrone || !Main::player[Main::myPlayer()].remoteVisionForDrone) {
        Clear();
    }
}

bool DroneCameraTracker::TryTracking(Vector2& cameraPosition) {
    ValidateTrackedProjectile();
    _inUse = _trackedProjectile != kNone;
    // The position is overwritten even when nothing is tracked, so the return value must be
    // checked before it is used.
    cameraPosition = _inUse ? Main::projectile[_trackedProjectile].Center() : Vector2::Zero;
    return _inUse;
}

} // namespace sod
