/*
 * Both placement checks call Pending() and then answer false for any position.
 */
#include "player/Player.h"

namespace sod {

bool Player::CheckSpawn_Internal(int, int) {
    Pending();
    return false;
}

bool Player::TryPlacingAGolfBallNearANearbyTee(Vector2) {
    Pending();
    return false;
}

} // namespace sod
