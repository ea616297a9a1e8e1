/*
 * Both named presets return the same value-initialised settings. The range tests take settings by
 * value but consult neither them nor GetRanges: each calls Pending() and answers false, so any
 * tile counts as out of reach.
 */
#include "player/Player.h"
#include "player/PlayerRecords.h"

namespace sod {

TileReachCheckSettings TileReachCheckSettings::Simple() {
    Pending();
    return {};
}

TileReachCheckSettings TileReachCheckSettings::Pylons() {
    Pending();
    return {};
}

// Neither int reference is assigned, so the caller's earlier values remain.
void TileReachCheckSettings::GetRanges(const Player&, int&, int&) const {
    Pending();
}

bool Player::IsInTileInteractionRange(int, int, TileReachCheckSettings) const {
    Pending();
    return false;
}

bool Player::InInteractionRange(int, int, TileReachCheckSettings) const {
    Pending();
    return false;
}

bool Player::IsInInteractionRangeToMultiTileHitbox(int, int) const {
    Pending();
    return false;
}

void Player::LookForTileInteractions() {
    Pending();
}

void Player::LockGamepadTileInteractions() {
    Pending();
}

void Player::TileInteractionsCheck(int, int) {
    Pending();
}

} // namespace sod
