#include "game/entities/ProjectilePool.h"

namespace sod {

Array<Projectile, 1001> Main::projectile;

} // namespace sod
