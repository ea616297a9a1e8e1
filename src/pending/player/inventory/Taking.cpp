/*
 * Space checks for taking items answer false, and ItemSpace returns a value-initialised status.
 */
#include "player/Player.h"

namespace sod {

// newItem is a by-value parameter and comes back unchanged, so the result equals what was passed
// in.
Item Player::GetItem(int, Item newItem, GetItemSettings, bool) {
    Pending();
    return newItem;
}

ItemSpaceStatus Player::ItemSpace(const Item&) const {
    Pending();
    return {};
}

bool Player::CanStoreItem(int, const Item&) const {
    Pending();
    return false;
}

bool Player::CanAcceptItemIntoInventory(const Item&) const {
    Pending();
    return false;
}

} // namespace sod
