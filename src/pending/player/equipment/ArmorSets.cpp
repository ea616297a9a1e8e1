/*
 * Armour set hooks only call Pending(); the set lookup returns an empty string for any two names.
 */
#include "player/Player.h"

namespace sod {

void Player::UpdateArmorSets(int) {
    Pending();
}

void Player::ApplyArmorSoundAndDustChanges() {
    Pending();
}

std::string Player::GetArmourSetId(const std::string&, const std::string&) const {
    Pending();
    return {};
}

} // namespace sod
