#pragma once

#include "content/ids/Limits.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"

namespace sod::ProjectileAI {

/// Shots start within whoever shoots them. Their fire and light are first seen where the weapon ends.
inline bool IsInBarrel(const Projectile& projectile) {
    constexpr float kReach = 56;
    return projectile.friendly && projectile.owner < Main::maxPlayers &&
           projectile.Center().DistanceSQ(Main::player[projectile.owner].MountedCenter()) < kReach * kReach;
}

} // namespace sod::ProjectileAI
