/*
 * Answers the player's smart-select queries with fixed results: false from the checks and null
 * from the pointer lookups, whatever the arguments.
 */
#include "player/Player.h"

namespace sod {

void Player::SmartSelectLookup() {
    Pending();
}

void Player::SmartInteractLookup() {
    Pending();
}

void Player::SmartSelect_PickToolForStrategy(int, int, int, bool) {
    Pending();
}

// The result is null, so a caller has to test it before dereferencing.
Item* Player::SmartItem() {
    Pending();
    return nullptr;
}

bool Player::IsRightClickItemActive() const {
    Pending();
    return false;
}

bool Player::IsWithinSnappngRangeToTile(int, int, int) const {
    Pending();
    return false;
}

// Null for any tile; the tile itself is not read.
ItemTrader* Player::TryGettingItemTraderFromBlock(const Tile&) {
    Pending();
    return nullptr;
}

} // namespace sod
