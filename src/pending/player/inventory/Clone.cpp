/*
 * Cloning and copying visuals transfer no fields in these bodies.
 */
#include "player/Player.h"

namespace sod {

// Returns the argument itself, not a new object, so the reference lasts just as long as the
// caller's clonePlayer.
Player& Player::clientClone(Player& clonePlayer) const {
    Pending();
    return clonePlayer;
}

void Player::CopyVisuals(const Player&) {
    Pending();
}

} // namespace sod
