// The town's parties.
#pragma once

#include "game/state/EventsUnderWay.h"

namespace sod::BirthdayParty {

void CheckMorning();
void CheckNight();
void UpdateTime();
void ToggleManualParty();
void WorldClear();

} // namespace sod::BirthdayParty
