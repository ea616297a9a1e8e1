/*
 * Seven preview motions with one shared signature, a projectile and a flag. Each calls Pending and
 * leaves the projectile as it was.
 */
#include "common/utils/PetPreviewMotions.h"

#include "common/core/Pending.h"

namespace sod::DelegateMethods::CharacterPreview {

void Float(Projectile&, bool) {
    Pending();
}

void FloatAndSpinWhenWalking(Projectile&, bool) {
    Pending();
}

void CompanionCubePet(Projectile&, bool) {
    Pending();
}

void StarPet(Projectile&, bool) {
    Pending();
}

void SlimePet(Projectile&, bool) {
    Pending();
}

void WormPet(Projectile&, bool) {
    Pending();
}

void VuzizoRir(Projectile&, bool) {
    Pending();
}

} // namespace sod::DelegateMethods::CharacterPreview
