/*
 * Takes no arguments and reports nothing back, so a caller cannot tell whether a tile was cut.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::CutTiles() {
    Pending();
}

} // namespace sod
