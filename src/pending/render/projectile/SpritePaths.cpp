/*
 * Takes the wrapped projectile by mutable reference but queues and changes nothing directly.
 */
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {

void DrawSiegeEffect(DrawnProjectile&) {
    Pending();
}

} // namespace sod::ProjectileDrawing
