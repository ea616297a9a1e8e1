/*
 * Weapon figures come back at their base: damage as stored on the item, effective-damage factors
 * of 1 and bee values as passed in. An item with damage 20 therefore yields 20.
 */
#include "player/Player.h"

namespace sod {

int Player::GetWeaponDamage(const Item& sItem) const {
    Pending();
    return sItem.damage;
}

float Player::bowEffectiveDamage() const {
    Pending();
    return 1;
}

float Player::gunEffectiveDamage() const {
    Pending();
    return 1;
}

float Player::specialistEffectiveDamage() const {
    Pending();
    return 1;
}

int Player::beeType() {
    Pending();
    return 0;
}

int Player::beeDamage(int dmg) const {
    Pending();
    return dmg;
}

float Player::beeKB(float KB) const {
    Pending();
    return KB;
}

} // namespace sod
