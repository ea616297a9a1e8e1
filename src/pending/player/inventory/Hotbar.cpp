/*
 * Hotbar input and item switching each only call Pending().
 */
#include "player/Player.h"

namespace sod {

void Player::HandleHotbar() {
    Pending();
}

void Player::UpdateChangeItem() {
    Pending();
}

} // namespace sod
