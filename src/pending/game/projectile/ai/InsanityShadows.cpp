/*
 * Leaves the four reference arguments untouched, so callers must set positions, speeds and
 * rotation beforehand.
 */
#include "game/projectile/Projectile.h"

namespace sod {

void Projectile::RandomizeInsanityShadowFor(const Entity&, bool, Vector2&, Vector2&, float&, float&) {
    Pending();
}

} // namespace sod
