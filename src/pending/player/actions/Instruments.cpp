/*
 * Both instrument routines ignore their float argument and only call Pending().
 */
#include "player/Player.h"

namespace sod {

void Player::PlayDrums(float) {
    Pending();
}

void Player::PlayGuitarChord(float) {
    Pending();
}

} // namespace sod
