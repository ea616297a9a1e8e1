/*
 * Ignores its scale and int arguments, so calls with different values behave alike.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::CreateGroundExplosion(float, int, int, int, int, int) {
    Pending();
}

} // namespace sod
