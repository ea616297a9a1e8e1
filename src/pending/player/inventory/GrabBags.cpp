/*
 * Spawning and bag opening only call Pending(); the openers don't go through QuickSpawnItem.
 */
#include "player/Player.h"

namespace sod {

void Player::QuickSpawnItem(const IEntitySource&, int, int) {
    Pending();
}

void Player::OpenBossBag(int) {
    Pending();
}

void Player::OpenFishingCrate(int) {
    Pending();
}

} // namespace sod
