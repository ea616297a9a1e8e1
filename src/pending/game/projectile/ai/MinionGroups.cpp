/*
 * Returns a value-initialised colour and home location, the latter independent of the player and
 * index given.
 */
#include "game/projectile/Projectile.h"

namespace sod {

Color Projectile::AI_156_GetColor() const {
    Pending();
    return {};
}

Vector2 Projectile::AI_158_GetHomeLocation(const Player&, int) {
    Pending();
    return {};
}

} // namespace sod
