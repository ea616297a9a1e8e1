/*
 * Takes two points and a flag by reference and writes none of them, so callers keep their own
 * values.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::CreateImpactExplosion(int, Vector2, Point&, Point&, int, bool&) {
    Pending();
}

} // namespace sod
