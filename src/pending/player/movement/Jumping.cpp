/*
 * The cache's copy and paste pair moves no fields here; the jump updates likewise only call
 * Pending().
 */
#include "player/Player.h"
#include "player/PlayerPoses.h"

namespace sod {

void PlayerMovementAccsCache::CopyFrom(const Player&) {
    Pending();
}

void PlayerMovementAccsCache::PasteInto(Player&) {
    Pending();
}

void Player::UpdateJumpHeight() {
    Pending();
}

void Player::RefreshDoubleJumps() {
    Pending();
}

} // namespace sod
