/*
 * Runs the crystal explosion as one Pending() call, dealing no damage itself.
 */
#include "game/projectile/Projectile.h"

namespace sod {

void Projectile::DoRainbowCrystalStaffExplosion() {
    Pending();
}

} // namespace sod
