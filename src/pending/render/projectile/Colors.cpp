/*
 * Returns the colour it was given, so lighting passed in reaches the caller unmodified.
 */
#include "projectile/Projectile.h"

namespace sod {

Color Projectile::GetAlpha(Color newColor) {
    Pending();
    return newColor;
}

} // namespace sod
