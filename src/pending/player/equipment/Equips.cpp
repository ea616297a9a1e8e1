/*
 * Equipment updates only call Pending(); wing stats come back value-initialised, whatever int is
 * passed.
 */
#include "player/Player.h"

namespace sod {

void Player::UpdateEquips(int) {
    Pending();
}

void Player::UpdatePermanentBoosters() {
    Pending();
}

void Player::RefreshInfoAccs() {
    Pending();
}

WingStats Player::GetWingStats(int) const {
    Pending();
    return {};
}

} // namespace sod
