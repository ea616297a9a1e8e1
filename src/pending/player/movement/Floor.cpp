/*
 * Floor effects only call Pending(); the NPC collision test reports no hit.
 */
#include "player/Player.h"

namespace sod {

void Player::FloorVisuals(bool) {
    Pending();
}

bool Player::CollideWithNPCs(Rectangle, float, float, int, int) {
    Pending();
    return false;
}

} // namespace sod
