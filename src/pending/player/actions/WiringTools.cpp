/*
 * The wiring permission check calls Pending() and then refuses any tile.
 */
#include "player/Player.h"

namespace sod {

bool Player::CanDoWireStuffHere(int, int) const {
    Pending();
    return false;
}

} // namespace sod
