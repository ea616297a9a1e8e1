/*
 * Wing logic and framing only call Pending(); the draw test for always-animated wings answers
 * false.
 */
#include "player/Player.h"

namespace sod {

void Player::WingAirLogicTweaks() {
    Pending();
}

void Player::WingFrame(bool) {
    Pending();
}

bool Player::ShouldDrawWingsThatAreAlwaysAnimated() const {
    Pending();
    return false;
}

} // namespace sod
