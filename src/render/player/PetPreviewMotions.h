#pragma once

namespace sod {

class Projectile;

/// What pets do in the character list. `walking` is true for the pet of the selected character.
namespace DelegateMethods::CharacterPreview {

/// Bobs up and down.
void Float(Projectile& proj, bool walking);
/// Floats, and spins while walking.
void FloatAndSpinWhenWalking(Projectile& proj, bool walking);
/// Hops and turns over while walking.
void CompanionCubePet(Projectile& proj, bool walking);
/// Floats, and turns slowly while walking.
void EtsyPet(Projectile& proj, bool walking);
/// Hops while walking.
void SlimePet(Projectile& proj, bool walking);
/// Lays the body out in a curve behind the head.
void WormPet(Projectile& proj, bool walking);
/// Steps forward while walking.
void VuzizoRir(Projectile& proj, bool walking);
/// Leans forward while walking.
void RotateForwardWhenWalking(Projectile& proj, bool walking);
/// Floats, and leans forward while walking.
void FloatAndRotateForwardWhenWalking(Projectile& proj, bool walking);

} // namespace DelegateMethods::CharacterPreview
} // namespace sod
