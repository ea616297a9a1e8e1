/*
 * Leaves whip settings at the caller's values.
 */
#include "game/projectile/Projectile.h"

namespace sod {

void Projectile::GetWhipSettings(const Projectile&, float&, int&, float&) {
    Pending();
}

// The list is neither cleared nor extended, so points from an earlier call stay in it.
void Projectile::FillWhipControlPoints(const Projectile&, List<Vector2>&) {
    Pending();
}

} // namespace sod
