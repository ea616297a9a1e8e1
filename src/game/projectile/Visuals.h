#pragma once

namespace sod {

class Projectile;

/// Adds the projectile's coloured light to the world.
void ProjLight(Projectile& projectile);
/// Shows the owner's weapon imbue and elemental accessories along the projectile.
void UpdateEnchantmentVisuals(Projectile& projectile);
/// The same inside one box.
void EmitEnchantmentVisualsAt(const Projectile& projectile, Vector2 boxPosition, int boxWidth, int boxHeight);
/// The dust behind a burning or enchanted arrow.
void ShedArrowTrail(const Projectile& projectile);
/// Adds this pass to `oldPos`, and to the other trails that the type keeps.
void RecordTrail(Projectile& projectile);

} // namespace sod
