#pragma once

// The chains, ropes and lines between a projectile and whatever holds it.

namespace sod {

class Projectile;

namespace Main {

/// Returns the tip of the pole.
Vector2 DrawProj_FishingLine(const Projectile& bobber, Vector2 hand);

void DrawProj_FlailChains(const Projectile& flail);

} // namespace Main

namespace ProjectileDrawing {

/// Also turns the owner's held item toward the yo-yo.
void DrawYoyoString(const Projectile& yoyo, Vector2 hand);

/// Draws the chain or rope of a projectile that has one.
void DrawChain(Projectile& projectile, Vector2 hand);

} // namespace ProjectileDrawing

} // namespace sod
