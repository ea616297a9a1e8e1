/*
 * Pet hooks only call Pending(); the toggles flip no flag in these bodies.
 */
#include "player/Player.h"

namespace sod {

void Player::UpdatePet(int) {
    Pending();
}

void Player::UpdatePetLight(int) {
    Pending();
}

void Player::TogglePet() {
    Pending();
}

void Player::ToggleLight() {
    Pending();
}

void Player::CheckForPetAchievement(int) {
    Pending();
}

} // namespace sod
