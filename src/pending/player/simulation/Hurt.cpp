/*
 * OnHit only calls Pending(); position and entity go unread.
 */
#include "player/Player.h"

namespace sod {

void Player::OnHit(float, float, Entity&) {
    Pending();
}

} // namespace sod
