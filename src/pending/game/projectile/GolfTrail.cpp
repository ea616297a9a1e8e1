/*
 * Gives a value-initialised golf trail Color without looking at the projectile.
 */
#include "game/projectile/Projectile.h"

namespace sod {

Color Projectile::GetGolfTrailColor(const Projectile&) {
    Pending();
    return {};
}

} // namespace sod
