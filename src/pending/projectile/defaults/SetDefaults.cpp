/*
 * Turns a projectile object, new or reused, into a fresh active one of the requested type.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::SetDefaults(int Type) {
    Pending();
    *this = Projectile();
    // These fields must be set after the whole-object assignment, which would otherwise wipe them.
    // SetDefaults(5) on a used projectile ends with type 5, timeLeft 3600 and active true, and
    // values a caller assigned beforehand are overwritten.
    type = Type;
    timeLeft = 3600;
    active = true;
}

} // namespace sod
