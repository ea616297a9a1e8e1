/*
 * Life, mana and potion sickness updates each only call Pending().
 */
#include "player/Player.h"

namespace sod {

void Player::UpdateLifeRegen() {
    Pending();
}

void Player::UpdateManaRegen() {
    Pending();
}

void Player::AdjustRemainingPotionSickness() {
    Pending();
}

} // namespace sod
