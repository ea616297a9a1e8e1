/*
 * The quick actions only call Pending() and do not consult the item finders below them.
 */
#include "player/Player.h"

namespace sod {

void Player::QuickHeal() {
    Pending();
}

void Player::QuickMana() {
    Pending();
}

void Player::QuickBuff() {
    Pending();
}

void Player::QuickMount() {
    Pending();
}

// Null stands for no suitable item; check it before dereferencing.
Item* Player::QuickHeal_GetItemToUse() {
    Pending();
    return nullptr;
}

Item* Player::QuickMana_GetItemToUse() {
    Pending();
    return nullptr;
}

Item* Player::QuickMount_GetItemToUse() {
    Pending();
    return nullptr;
}

// The bool reference keeps whatever the caller put there, so rely on the return value alone.
bool Player::GetHasAvailableBuff(bool&) {
    Pending();
    return false;
}

} // namespace sod
