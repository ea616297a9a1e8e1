/*
 * Takes a projectile and a type number, and leaves the projectile's type as it was.
 */
#include "game/projectile/death/Deaths.h"

namespace sod {

void DieAsOtherType(Projectile&, int) {
    Pending();
}

} // namespace sod
