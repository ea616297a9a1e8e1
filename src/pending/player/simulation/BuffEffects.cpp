/*
 * Buff effect and status updates each only call Pending().
 */
#include "player/Player.h"

namespace sod {

void Player::UpdateBuffs(int) {
    Pending();
}

void Player::UpdateStormTigerStatus() {
    Pending();
}

void Player::UpdateZavuzezStatus() {
    Pending();
}

} // namespace sod
