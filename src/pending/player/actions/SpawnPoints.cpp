#include "player/Player.h"

namespace sod {

void Player::FindSpawn() {
    Pending();
}

void Player::ChangeSpawn(int, int) {
    Pending();
}

void Player::RemoveSpawn() {
    Pending();
}

bool Player::CheckSpawn(int, int) {
    Pending();
    return false;
}

bool Player::CheckSpawn_Internal(int, int) {
    Pending();
    return false;
}

bool Player::IsHoveringOverABottomSideOfABed(int, int) {
    Pending();
    return false;
}

bool Player::ItemFitsWeaponRack(const Item&) const {
    Pending();
    return false;
}

void Player::GetPreferredGolfBallToUse(int&) const {
    Pending();
}

bool Player::TryPlacingAGolfBallNearANearbyTee(Vector2) {
    Pending();
    return false;
}

} // namespace sod
