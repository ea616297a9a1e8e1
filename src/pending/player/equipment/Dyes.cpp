/*
 * Dye updating only calls Pending(), and the set dye reads as 0.
 */
#include "player/Player.h"

namespace sod {

void Player::UpdateDyes() {
    Pending();
}

int Player::ArmorSetDye() const {
    Pending();
    return 0;
}

} // namespace sod
