/*
 * The hit test and the flare use both answer false after Pending().
 */
#include "player/Player.h"

namespace sod {

bool Player::CanHit(const Entity&) const {
    Pending();
    return false;
}

bool Player::ConsumeSolarFlare() {
    Pending();
    return false;
}

void Player::StopVanityActions(bool) {
    Pending();
}

} // namespace sod
