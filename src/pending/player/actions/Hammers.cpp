/*
 * Wall picking only calls Pending(); the smash check answers false for any coordinates.
 */
#include "player/Player.h"

namespace sod {

void Player::PickWall(int, int, int) {
    Pending();
}

bool Player::CanPlayerSmashWall(int, int) {
    Pending();
    return false;
}

} // namespace sod
