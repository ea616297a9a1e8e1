/*
 * Teleport item effects that each only call Pending(); none sets a position itself.
 */
#include "player/Player.h"

namespace sod {

void Player::MagicConch() {
    Pending();
}

void Player::DemonConch() {
    Pending();
}

void Player::Shellphone_Spawn() {
    Pending();
}

void Player::TeleportationPotion() {
    Pending();
}

} // namespace sod
