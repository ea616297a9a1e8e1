/*
 * The item-use steps and timer setters only call Pending(). No timer or animation field is
 * assigned in these bodies, and none of the steps calls another.
 */
#include "player/Player.h"

namespace sod {

void Player::ItemCheck() {
    Pending();
}

void Player::ItemCheckWrapped(int) {
    Pending();
}

void Player::ItemCheck_StartActualUse(Item&) {
    Pending();
}

void Player::SetItemTime(int) {
    Pending();
}

void Player::SetItemAnimation(int) {
    Pending();
}

void Player::SetDummyItemTime(int) {
    Pending();
}

void Player::MatchItemTimeToItemAnimation() {
    Pending();
}

void Player::InterruptItemUsageIfOverTile(int) {
    Pending();
}

} // namespace sod
