/*
 * Starting, timing, syncing and resetting the credits each go to Pending(); the time passed to
 * SetRemainingTimeDirect is not stored.
 */
#include "game/events/CreditsRollEvent.h"

#include "base/core/Pending.h"

namespace sod {

void CreditsRollEvent::TryStartingCreditsRoll() {
    Pending();
}

void CreditsRollEvent::SendCreditsRollRemainingTimeToPlayer(int) {
    Pending();
}

void CreditsRollEvent::SetRemainingTimeDirect(int) {
    Pending();
}

void CreditsRollEvent::UpdateTime() {
    Pending();
}

void CreditsRollEvent::Reset() {
    Pending();
}

} // namespace sod
