/*
 * Teleport routines only call Pending(); the potion-of-return pair neither stores nor reads a
 * comeback point here.
 */
#include "player/Player.h"

namespace sod {

void Player::Teleport(Vector2, int, int) {
    Pending();
}

void Player::DoPotionOfReturnTeleportationAndSetTheComebackPoint() {
    Pending();
}

void Player::DoPotionOfReturnReturnToOriginalUsePosition() {
    Pending();
}

void Player::AutoFinchStaff() {
    Pending();
}

} // namespace sod
