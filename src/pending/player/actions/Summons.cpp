/*
 * Sentry and minion commands only call Pending(), and the overlap test reports no overlap.
 */
#include "player/Player.h"

namespace sod {

// The three int references are not assigned here; initialise them before the call.
void Player::FindSentryRestingSpot(int, int&, int&, int&) {
    Pending();
}

bool Player::WouldSpotOverlapWithSentry(int, int, bool) {
    Pending();
    return false;
}

void Player::CommandForbiddenStorm() {
    Pending();
}

void Player::MinionRestTargetAim() {
    Pending();
}

} // namespace sod
