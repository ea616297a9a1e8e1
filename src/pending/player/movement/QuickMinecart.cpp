/*
 * The minecart attempts and the fit test all answer false, so a caller trying one after another
 * gets no success from any. The hook launch and removal routines only call Pending().
 */
#include "player/Player.h"

namespace sod {

bool Player::CanFitSpace(int) const {
    Pending();
    return false;
}

void Player::GamepadEnableGrappleCooldown() {
    Pending();
}

void Player::LaunchMinecartHook(int, int) {
    Pending();
}

void Player::QuickMinecart() {
    Pending();
}

bool Player::QuickMinecartSnap() {
    Pending();
    return false;
}

bool Player::UseQuickMineCartHook() {
    Pending();
    return false;
}

bool Player::UseQuickMineCartSnapHook() {
    Pending();
    return false;
}

void Player::RemoveAllGrapplingHooks() {
    Pending();
}

void Player::UpdateBlacklistedTilesForGrappling() {
    Pending();
}

// Answers false for any point, whether or not UpdateBlacklistedTilesForGrappling has run.
bool Player::IsBlacklistedForGrappling(Point) const {
    Pending();
    return false;
}

} // namespace sod
