/*
 * Shield handling only calls Pending(), and the parry test answers false for any rectangles.
 */
#include "player/Player.h"

namespace sod {

void Player::ItemCheck_ManageRightClickFeatures() {
    Pending();
}

void Player::TryTogglingShield(bool) {
    Pending();
}

bool Player::CanParryAgainst(Rectangle, Rectangle, Vector2) const {
    Pending();
    return false;
}

} // namespace sod
