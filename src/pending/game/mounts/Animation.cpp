/*
 * Frame choice is always 0, and the update, takeoff and landing steps only call Pending().
 */
#include "game/mounts/Mount.h"

namespace sod {

void Mount::UpdateFrame(Player&, int, Vector2) {
    Pending();
}

int Mount::GetIntendedGroundedFrame(const Player&) const {
    Pending();
    return 0;
}

void Mount::TryBeginningFlight(Player&, int) {
    Pending();
}

void Mount::TryLanding(Player&) {
    Pending();
}

} // namespace sod
