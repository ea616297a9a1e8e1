/*
 * Sleep transitions only call Pending(); StartSleeping and StopSleeping don't go through
 * SetIsSleepingAndAdjustPlayerRotation.
 */
#include "player/PlayerPoses.h"

namespace sod {

void PlayerSleepingHelper::StartSleeping(Player&, int, int) {
    Pending();
}

void PlayerSleepingHelper::StopSleeping(Player&, bool) {
    Pending();
}

void PlayerSleepingHelper::UpdateState(Player&) {
    Pending();
}

// A false result comes with all three outputs unassigned, so don't read them as a bed position.
bool PlayerSleepingHelper::GetSleepingTargetInfo(int, int, int&, Vector2&, Vector2&) {
    Pending();
    return false;
}

Vector2 PlayerSleepingHelper::SetOffsetbyBed(int) {
    Pending();
    return {};
}

// The offset is not assigned and no status is returned; initialise it before the call.
void PlayerSleepingHelper::GetSleepingOffsetInfo(const Player&, Vector2&) const {
    Pending();
}

void PlayerSleepingHelper::SetIsSleepingAndAdjustPlayerRotation(Player&, bool) {
    Pending();
}

} // namespace sod
