/*
 * Combat hooks only call Pending(), so no damage or status is applied in these bodies, and both
 * target tests answer false.
 */
#include "player/Player.h"

namespace sod {

void Player::ApplyDamageToNPC(NPC&, int, float, int, bool) {
    Pending();
}

// The projectile is a pointer, so null can be passed; it is not dereferenced here.
bool Player::CanNPCBeHitByPlayerOrPlayerProjectile(const NPC&, const Projectile*) const {
    Pending();
    return false;
}

void Player::Counterweight(Vector2, int, float) {
    Pending();
}

bool Player::InOpposingTeam(const Player&) const {
    Pending();
    return false;
}

void Player::StatusToNPC(int, int) {
    Pending();
}

void Player::StatusToPlayerPvP(int, int) {
    Pending();
}

void Player::UpdateProjectileCaches(int) {
    Pending();
}

} // namespace sod
