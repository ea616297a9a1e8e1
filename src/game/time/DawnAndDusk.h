// The turns of the day, at which the coming half's events are rolled.
#pragma once

namespace sod::Main {

/// `stopEvents` holds the random events back.
void UpdateTime_StartDay(bool& stopEvents);
/// Sets `stopEvents` if the lanterns go up.
void UpdateTime_StartNight(bool& stopEvents);
/// Picks a new quest fish among those that this world can give.
void AnglerQuestSwap();

} // namespace sod::Main
