// The credits that cross the sky after the last boss first falls.
#pragma once

namespace sod::CreditsRollEvent {

inline int _creditsRollRemainingTime = 0;

inline bool IsEventOngoing() {
    return _creditsRollRemainingTime > 0;
}

void TryStartingCreditsRoll();
void SendCreditsRollRemainingTimeToPlayer(int playerIndex);
void SetRemainingTimeDirect(int time);
void UpdateTime();
void Reset();

} // namespace sod::CreditsRollEvent
