/*
 * Leaves both float references as passed, so they need values before the call.
 */
#include "game/projectile/Projectile.h"

namespace sod {

void Projectile::AI_192_GetJuminoFall(float&, float&) const {
    Pending();
}

} // namespace sod
