#include "player/Player.h"

namespace sod {

void Player::PlayerFrame() {
    Pending();
}

} // namespace sod
