/*
 * Morning, night and time checks, the manual toggle and world clearing each call Pending() and
 * change no party flag here.
 */
#include "game/events/BirthdayParty.h"

#include "base/core/Pending.h"

namespace sod {

void BirthdayParty::CheckMorning() {
    Pending();
}

void BirthdayParty::CheckNight() {
    Pending();
}

void BirthdayParty::UpdateTime() {
    Pending();
}

void BirthdayParty::ToggleManualParty() {
    Pending();
}

void BirthdayParty::WorldClear() {
    Pending();
}

} // namespace sod
