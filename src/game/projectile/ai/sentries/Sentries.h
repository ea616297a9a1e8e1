#pragma once

#include "game/entities/Projectile.h"

namespace sod::ProjectileAI {

/// A sentry of the siege falls to the ground and stays there.
inline void StandOnGround(Projectile& sentry) {
    sentry.tileCollide = true;
    sentry.velocity.Y += 0.2f;
}

} // namespace sod::ProjectileAI
