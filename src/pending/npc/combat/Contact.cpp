/*
 * Contact, healing and reflection methods that call Pending() and alter neither the NPC nor the
 * projectile.
 */
#include "npc/NPC.h"

namespace sod {

// The three reference parameters keep what the caller put in them, so set the multiplier and
// hitbox before calling.
void NPC::GetMeleeCollisionData(Rectangle, int, int&, float&, Rectangle&) {
    Pending();
}

bool NPC::IsDamageDodgeable() const {
    Pending();
    return false;
}

void NPC::GetHurtByOtherNPCs(const Array<bool, NPCID::Count>&) {
    Pending();
}

void NPC::BeHurtByOtherNPC(int, NPC&) {
    Pending();
}

void NPC::HealEffect(int, bool) {
    Pending();
}

void NPC::HealEffect(Rectangle, int, bool) {
    Pending();
}

void NPC::ReflectProjectiles(Rectangle) {
    Pending();
}

bool NPC::CanReflectProjectile(const Projectile&) const {
    Pending();
    return false;
}

void NPC::ReflectProjectile(Projectile&) {
    Pending();
}

} // namespace sod
