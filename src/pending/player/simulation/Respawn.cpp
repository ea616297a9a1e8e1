/*
 * Spawn, death and ghost updates only call Pending(); none calls another.
 */
#include "player/Player.h"

namespace sod {

void Player::Spawn(PlayerSpawnContext) {
    Pending();
}

void Player::UpdateDead() {
    Pending();
}

void Player::Ghost() {
    Pending();
}

void Player::ResetVisibleAccessories() {
    Pending();
}

} // namespace sod
