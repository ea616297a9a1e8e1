/*
 * Returns a zero hue and leaves both float references unchanged.
 */
#include "game/projectile/Projectile.h"

namespace sod {

float Projectile::GetLastPrismHue(float, float&, float&) const {
    Pending();
    return 0;
}

} // namespace sod
