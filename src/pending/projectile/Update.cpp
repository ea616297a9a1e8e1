/*
 * Projectile update and movement entry points, neither of which changes a projectile field itself.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::Update(int) {
    Pending();
}

// The two int references are not written, so the caller's values survive the call.
void Projectile::HandleMovement(Vector2, int&, int&) {
    Pending();
}

} // namespace sod
