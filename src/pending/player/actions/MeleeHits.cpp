/*
 * Cooldown and on-hit hooks that only call Pending(); these bodies store no cooldown and change
 * neither the NPC nor the player.
 */
#include "player/Player.h"

namespace sod {

void Player::ResetMeleeHitCooldowns() {
    Pending();
}

void Player::SetMeleeHitCooldown(int, int) {
    Pending();
}

void Player::TakeDamageFromJellyfish(int) {
    Pending();
}

void Player::TentacleSpike_TrySpiking(NPC&, const Item&, float, float) {
    Pending();
}

void Player::BloodButcherer_TryButchering(NPC&, const Item&, float, float) {
    Pending();
}

} // namespace sod
