#pragma once

#include "base/math/Vector2.h"

namespace sod {

class Projectile;

namespace ProjectileAI {

/// Green motes leap up in a ring where a staff struck the ground, and twice as many when it shook nothing.
void CreateImpactExplosion2_SleepyOctopod(const Projectile& projectile, Vector2 explosionOrigin, bool causedShockwaves);

} // namespace ProjectileAI
} // namespace sod
