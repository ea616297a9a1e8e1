// Nights when lanterns fill the sky.
#pragma once

#include "game/state/EventsUnderWay.h"

namespace sod::LanternNight {

void CheckMorning();
void CheckNight();
void UpdateTime();
void ToggleManualLanterns();
void WorldClear();

} // namespace sod::LanternNight
