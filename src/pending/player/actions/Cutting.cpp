/*
 * Both mowing routines only call Pending(), and the position goes unread.
 */
#include "player/Player.h"

namespace sod {

void Player::MowTheLawn() {
    Pending();
}

void Player::MowGrassTile(Vector2) {
    Pending();
}

} // namespace sod
