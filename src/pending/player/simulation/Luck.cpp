/*
 * Rolls are fixed here: they return range - 1 whatever the luck or position, and normalised luck
 * is 0.
 */
#include "player/Player.h"

namespace sod {

// A range of 10 gives 9 and a range of 1 gives 0. A range of 0 would give -1, so pass a positive
// one.
int Player::RollLuck(int range) const {
    Pending();
    return range - 1;
}

int Player::GetClosestRollLuck(Vector2, int range) {
    Pending();
    return range - 1;
}

int Player::GetClosestRollLuck(int, int, int range) {
    Pending();
    return range - 1;
}

float Player::NormalizedLuck() const {
    Pending();
    return 0;
}

void Player::AddCoinLuck(Vector2, int) {
    Pending();
}

void Player::RecalculateLuck() {
    Pending();
}

void Player::UpdateLuck() {
    Pending();
}

void Player::TorchAttack() {
    Pending();
}

} // namespace sod
