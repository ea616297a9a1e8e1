/*
 * Both reward routines only call Pending(); no item is spawned here.
 */
#include "player/Player.h"

namespace sod {

void Player::GetAnglerReward(NPC&, int) {
    Pending();
}

void Player::GetDyeTraderReward(NPC&) {
    Pending();
}

} // namespace sod
