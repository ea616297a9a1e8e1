#pragma once

#include "render/projectile/DrawnProjectile.h"

// What lies under and over the frame of projectiles that are drawn centred.
namespace sod::ProjectileDrawing {

void DrawUnderZavuzez(DrawnProjectile& drawn, Sprite& sprite);
void DrawUnderJellyfish(DrawnProjectile& drawn, Sprite& sprite);
void DrawUnderRocket(DrawnProjectile& drawn, Sprite& sprite);
void DrawUnderCrystalBlast(DrawnProjectile& drawn, Sprite& sprite);
void DrawUnderMark(DrawnProjectile& drawn, Sprite& sprite);
void DrawUnderLantern(DrawnProjectile& drawn, Sprite& sprite);
void DrawUnderStar(DrawnProjectile& drawn, Sprite& sprite);
void DrawUnderFractal(DrawnProjectile& drawn, Sprite& sprite);

void DrawOverFrame(const DrawnProjectile& drawn, const Sprite& sprite);
/// The hands, limbs and flames that pets move apart from their bodies.
void DrawLimbs(const DrawnProjectile& drawn, const Sprite& sprite);

} // namespace sod::ProjectileDrawing
