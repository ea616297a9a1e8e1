/*
 * Side-effect hooks that only call Pending(); none calls another or sets a player field itself.
 */
#include "player/Player.h"

namespace sod {

void Player::DoEyebrellaRainEffect() {
    Pending();
}

void Player::SpawnHallucination(const Item&) {
    Pending();
}

void Player::QuenmarEye() {
    Pending();
}

void Player::UpdateSocialShadow() {
    Pending();
}

void Player::UpdateTeleportVisuals() {
    Pending();
}

} // namespace sod
