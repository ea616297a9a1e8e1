/*
 * Kill, bobber and DPS hooks only call Pending(), and the proximity and banner queries answer
 * false.
 */
#include "player/Player.h"

namespace sod {

bool Player::HasNPCBannerBuff(int) const {
    Pending();
    return false;
}

void Player::OnKillNPC(const NPCKillAttempt&, const Entity*) {
    Pending();
}

void Player::RemoveAllFishingBobbers() {
    Pending();
}

void Player::addDPS(int) {
    Pending();
}

void Player::checkDPSTime() {
    Pending();
}

// Returns 0 even after addDPS, because neither body keeps a damage total.
int Player::getDPS() {
    Pending();
    return 0;
}

bool Player::isNearFairy() const {
    Pending();
    return false;
}

bool Player::isNearNPC(int, float) const {
    Pending();
    return false;
}

} // namespace sod
