/*
 * Death and world-spawn handling mostly just calls Pending(); the queries then give a respawn time
 * of 0, 0 coins dropped and no valid spawn area.
 */
#include "player/Player.h"

namespace sod {

void Player::KillMe(const PlayerDeathReason&, double, int, bool) {
    Pending();
}

int Player::GetRespawnTime(bool) const {
    Pending();
    return 0;
}

void Player::AdjustRespawnTimerForWorldJoining(Player&) {
    Pending();
}

int64_t Player::DropCoins() {
    Pending();
    return 0;
}

void Player::DropItems() {
    Pending();
}

// When this returns false, neither int reference has been assigned, so don't use them as a
// position.
bool Player::Spawn_GetPositionAtWorldSpawn(int&, int&) {
    Pending();
    return false;
}

void Player::Spawn_SetPositionAtWorldSpawn() {
    Pending();
}

bool Player::Spawn_IsAreaAValidWorldSpawn(int, int) {
    Pending();
    return false;
}

void Player::Spawn_ForceClearArea(int, int) {
    Pending();
}

} // namespace sod
