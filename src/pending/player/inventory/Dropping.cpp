/*
 * Dropping and inventory toggling only call Pending(). DropSelectedItem does not call its
 * interrupt helper, and TryDroppingSingleItem takes a mutable item but leaves it unchanged here.
 */
#include "player/Player.h"

namespace sod {

void Player::dropItemCheck() {
    Pending();
}

void Player::DropSelectedItem() {
    Pending();
}

void Player::DropSelectedItem_InterruptActionsThatUseAnimations() {
    Pending();
}

void Player::TryDroppingSingleItem(const IEntitySource&, Item&) {
    Pending();
}

void Player::PlayDroppedItemAnimation(int) {
    Pending();
}

void Player::ToggleInv() {
    Pending();
}

void Player::OpenInventory() {
    Pending();
}

void Player::ToggleCreativeMenu() {
    Pending();
}

} // namespace sod
