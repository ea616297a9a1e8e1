/*
 * Grabbing only calls Pending(), and no item qualifies for pulling.
 */
#include "player/Player.h"

namespace sod {

void Player::GrabItems(int) {
    Pending();
}

bool Player::CanPullItem(const Item&, ItemSpaceStatus) const {
    Pending();
    return false;
}

} // namespace sod
