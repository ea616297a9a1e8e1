/*
 * Knockback passes through unmodified after Pending(), whatever the weapon.
 */
#include "player/Player.h"

namespace sod {

float Player::GetWeaponKnockback(const Item&, float KnockBack) const {
    Pending();
    return KnockBack;
}

// None of the reference arguments is assigned here, so callers must initialise them first.
void Player::PickAmmo(const Item&, int&, float&, bool&, int&, float&, int&, bool) {
    Pending();
}

} // namespace sod
