/*
 * Switching loadouts only calls Pending(); the int argument is not range-checked here.
 */
#include "player/Player.h"

namespace sod {

void Player::TrySwitchingLoadout(int) {
    Pending();
}

} // namespace sod
