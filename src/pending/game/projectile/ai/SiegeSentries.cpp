/*
 * Refuses every sentry hit test and reports zero for both firing delays, whichever player is
 * passed.
 */
#include "game/projectile/Projectile.h"

namespace sod {

bool Projectile::AI_137_CanHit(Vector2) const {
    Pending();
    return false;
}

int Projectile::GetBallistraShotDelay(const Player&) {
    Pending();
    return 0;
}

int Projectile::GetExplosiveTrapCooldown(const Player&) {
    Pending();
    return 0;
}

} // namespace sod
