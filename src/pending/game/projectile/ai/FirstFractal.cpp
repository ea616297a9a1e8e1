/*
 * Returns a value-initialised Color, so the result does not vary with time or projectile.
 */
#include "game/projectile/Projectile.h"

namespace sod {

Color Projectile::GetFirstFractalColor() const {
    Pending();
    return {};
}

} // namespace sod
