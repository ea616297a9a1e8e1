/*
 * Inventory queries answer as if nothing were held: presence tests give false, searches give -1
 * and counts give 0. The answers agree, so HasItem being false fits FindItem returning -1. No
 * overload delegates to another, so a change to one does not carry over to the rest.
 */
#include "player/Player.h"

namespace sod {

bool Player::HasItem(int) const {
    Pending();
    return false;
}

bool Player::HasItem(int, std::span<const Item>) const {
    Pending();
    return false;
}

bool Player::HasItemInInventoryOrOpenVoidBag(int) const {
    Pending();
    return false;
}

bool Player::HasItemInAnyInventory(int) const {
    Pending();
    return false;
}

// -1 marks not found because 0 is a valid index; test for it before indexing.
int Player::FindItem(int) const {
    Pending();
    return -1;
}

int Player::FindItem(std::span<const int>) const {
    Pending();
    return -1;
}

int Player::FindItem(std::span<const bool>) const {
    Pending();
    return -1;
}

int Player::FindItem(int, std::span<const Item>) const {
    Pending();
    return -1;
}

// The bool reference is not assigned, so it carries no meaning alongside a result of -1.
int Player::FindItemInInventoryOrOpenVoidBag(int, bool&) const {
    Pending();
    return -1;
}

int Player::CountItem(int, int) const {
    Pending();
    return 0;
}

bool Player::ConsumeItem(int, bool, bool) {
    Pending();
    return false;
}

bool Player::useVoidBag() const {
    Pending();
    return false;
}

bool Player::IsStackingItems() const {
    Pending();
    return false;
}

bool Player::HasLockedInventory() const {
    Pending();
    return false;
}

void Player::QuickStackAllChests() {
    Pending();
}

} // namespace sod
