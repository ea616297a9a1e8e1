/*
 * Buff changes only call Pending(), and the lookups report none: a count of 0 and an index of -1.
 */
#include "player/Player.h"

namespace sod {

void Player::AddBuff(int, int, bool) {
    Pending();
}

void Player::DelBuff(int) {
    Pending();
}

void Player::ClearBuff(int) {
    Pending();
}

int Player::CountBuffs() const {
    Pending();
    return 0;
}

// Check for -1 before using the result as an index.
int Player::FindBuffIndex(int) const {
    Pending();
    return -1;
}

void Player::TryToResetHungerToNeutral() {
    Pending();
}

void Player::UpdateStarvingState(bool) {
    Pending();
}

} // namespace sod
