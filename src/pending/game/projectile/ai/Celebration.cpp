/*
 * Returns the same value-initialised Color for every projectile, reading none of its fields.
 */
#include "game/projectile/Projectile.h"

namespace sod {

Color Projectile::GetCeleb2Color() const {
    Pending();
    return {};
}

} // namespace sod
