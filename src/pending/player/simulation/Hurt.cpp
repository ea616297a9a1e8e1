#include "player/Player.h"

namespace sod {

double Player::Hurt(const PlayerDeathReason&, int, int, bool, bool, bool, int, bool) {
    Pending();
    return 0;
}

void Player::HealEffect(int, bool) {
    Pending();
}

void Player::ManaEffect(int) {
    Pending();
}

void Player::OnHit(float, float, Entity&) {
    Pending();
}

} // namespace sod
