/*
 * Consumable and update hooks that only call Pending(); the item arguments are unnamed and unread.
 */
#include "player/Player.h"

namespace sod {

void Player::ApplyLifeAndOrMana(const Item&) {
    Pending();
}

void Player::ApplyPotionDelay(const Item&) {
    Pending();
}

void Player::UpdateMaxTurrets() {
    Pending();
}

void Player::UpdateMinionTarget() {
    Pending();
}

} // namespace sod
