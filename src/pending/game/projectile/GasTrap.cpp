/*
 * Denies the gas trap check for every position and player.
 */
#include "game/projectile/Projectile.h"

namespace sod {

bool Projectile::GasTrapCheck(int, int, Player&) {
    Pending();
    return false;
}

} // namespace sod
