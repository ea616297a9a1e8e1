/*
 * Item-use helpers that mostly just call Pending(); the fishing query returns value-initialised
 * conditions.
 */
#include "player/Player.h"

namespace sod {

PlayerFishingConditions Player::GetFishingConditions() {
    Pending();
    return {};
}

bool Player::HasUnityPotion() const {
    Pending();
    return false;
}

// Does no check of its own and reports nothing back, so whether a potion exists has to be asked
// separately through HasUnityPotion.
void Player::TakeUnityPotion() {
    Pending();
}

void Player::UnityTeleport(Vector2) {
    Pending();
}

void Player::HorsemansBlade_SpawnPumpkin(int, int, float) {
    Pending();
}

void Player::PutItemInInventoryFromItemUsage(int, int) {
    Pending();
}

} // namespace sod
