/*
 * Ends a projectile by clearing its active flag after Pending() has run.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::Kill() {
    Pending();
    // The one field written here; timeLeft and type keep their last values after the kill.
    active = false;
}

} // namespace sod
