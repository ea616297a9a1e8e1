// The credits that cross the sky after the last boss first falls.
#pragma once

#include "game/state/EventsUnderWay.h"

namespace sod::CreditsRollEvent {

void TryStartingCreditsRoll();
void SendCreditsRollRemainingTimeToPlayer(int playerIndex);
void SetRemainingTimeDirect(int time);
void UpdateTime();
void Reset();

} // namespace sod::CreditsRollEvent
