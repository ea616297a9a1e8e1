/*
 * Biome updates only call Pending(), and ForceUpdateBiomes does not route through UpdateBiomes.
 * The three shopping-zone tests can all be false together, so callers need a branch for a player
 * in none of them.
 */
#include "player/Player.h"

namespace sod {

void Player::UpdateBiomes() {
    Pending();
}

void Player::ForceUpdateBiomes() {
    Pending();
}

void Player::UpdateGraveyard(bool) {
    Pending();
}

void Player::ManageSpecialBiomeVisuals(const std::string&, bool, Vector2) {
    Pending();
}

void Player::TrySpawningFaelings() {
    Pending();
}

bool Player::ShoppingZone_AnyBiome() const {
    Pending();
    return false;
}

bool Player::ShoppingZone_BelowSurface() const {
    Pending();
    return false;
}

bool Player::ShoppingZone_Forest() const {
    Pending();
    return false;
}

} // namespace sod
