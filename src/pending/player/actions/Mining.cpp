/*
 * Tile picking only calls Pending(), and the pick power check answers false for any tile.
 */
#include "player/Player.h"

namespace sod {

void Player::PickTile(int, int, int) {
    Pending();
}

void Player::GetOtherPlayersPickTile(int, int, int) {
    Pending();
}

bool Player::HasEnoughPickPowerToHurtTile(int, int) {
    Pending();
    return false;
}

const Array<bool, TileID::Count>& Player::GetTileCutIgnorance(bool, bool) const {
    Pending();
    // Static because the function returns a reference; an automatic array would dangle once the
    // call ended. Both flag combinations share this one table.
    static const Array<bool, TileID::Count> none{};
    return none;
}

void Player::LimitPointToPlayerReachableArea(Vector2&) const {
    Pending();
}

} // namespace sod
