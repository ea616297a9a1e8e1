/*
 * Chest and sign handling only calls Pending(), and the range test for container projectiles
 * answers false.
 */
#include "player/Player.h"

namespace sod {

void Player::OpenChest(int, int, int) {
    Pending();
}

void Player::CloseSign() {
    Pending();
}

void Player::HandleBeingInChestRange() {
    Pending();
}

// Returned by value, so the caller owns the list and can change it freely.
List<int> Player::GetNearbyContainerProjectilesList() const {
    Pending();
    return {};
}

bool Player::IsProjectileInteractibleAndInInteractionRange(const Projectile&, Vector2) const {
    Pending();
    return false;
}

void Player::UpdateNearbyInteractibleProjectilesList() {
    Pending();
}

} // namespace sod
