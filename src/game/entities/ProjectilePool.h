#pragma once

#include "game/entities/Projectile.h"

namespace sod {

namespace Main {

/// The projectiles. Slot 1000 is a spare that is never updated.
extern Array<Projectile, 1001> projectile;

/// The slot on this machine of each projectile, by owner and then by identity.
inline Array2D<int, 256, 1001> projectileIdentity{};

} // namespace Main

} // namespace sod
