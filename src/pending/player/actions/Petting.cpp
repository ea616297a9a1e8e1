/*
 * Petting hooks only call Pending(), and the snap test turns down any position.
 */
#include "player/Player.h"

namespace sod {

void Player::PetAnimal(int) {
    Pending();
}

void Player::UpdatePettingAnimal() {
    Pending();
}

bool Player::CanSnapToPosition(Vector2) const {
    Pending();
    return false;
}

} // namespace sod
