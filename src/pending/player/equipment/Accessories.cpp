/*
 * Functional and vanity equip hooks only call Pending(), leaving slot and item unread.
 */
#include "player/Player.h"

namespace sod {

void Player::ApplyEquipFunctional(int, Item&) {
    Pending();
}

void Player::ApplyEquipVanity(int, Item&) {
    Pending();
}

} // namespace sod
