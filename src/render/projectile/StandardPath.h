#pragma once

// What the parts of the standard sprite path share.

#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {

/// Draws the afterimages at the projectile's old positions. `sprite` is the main one, not yet coloured.
void DrawAfterimages(const DrawnProjectile& drawn, const Sprite& sprite);

/// How much of a phantom sword shows at an age: it fades in, and out again as it returns.
float PhantomSwordPresence(float age);

} // namespace sod::ProjectileDrawing
