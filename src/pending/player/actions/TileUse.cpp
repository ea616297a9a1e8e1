/*
 * Tile use, hover and cannon handlers ignore their coordinates and only call Pending().
 */
#include "player/Player.h"

namespace sod {

void Player::TileInteractionsUse(int, int) {
    Pending();
}

void Player::TileInteractionsMouseOver(int, int) {
    Pending();
}

void Player::ShootFromCannon(int, int) {
    Pending();
}

} // namespace sod
