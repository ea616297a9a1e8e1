/*
 * Both player methods take an int they do not read and run only Pending().
 */
#include "player/Player.h"

namespace sod {

void Player::Update(int) {
    Pending();
}

void Player::ChangeDir(int) {
    Pending();
}

} // namespace sod
