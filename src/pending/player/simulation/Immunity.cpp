#include "player/Player.h"

namespace sod {

void Player::Heal(int) {
    Pending();
}

bool Player::AllowShimmerDodge(const PlayerDeathReason&, int, bool) {
    Pending();
    return false;
}

void Player::ShadowDodge() {
    Pending();
}

void Player::BrainOfConfusionDodge() {
    Pending();
}

void Player::NinjaDodge() {
    Pending();
}

void Player::SetImmuneTimeForAllTypes(int) {
    Pending();
}

void Player::GiveImmuneTimeForCollisionAttack(int) {
    Pending();
}

bool Player::HasNPCBannerBuff(int) const {
    Pending();
    return false;
}

void Player::NebulaLevelup(int) {
    Pending();
}

void Player::OnKillNPC(const NPCKillAttempt&, const Entity*) {
    Pending();
}

void Player::RemoveAllFishingBobbers() {
    Pending();
}

void Player::ResizeHitbox() {
    Pending();
}

void Player::addDPS(int) {
    Pending();
}

void Player::checkDPSTime() {
    Pending();
}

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
