// The world's clock and everything that is timed by it.
#pragma once

namespace sod::Main {

/// One tick of the clock.
void UpdateTime();
/// Sets `dayRate` from the dials, the journey powers and the sleepers.
void UpdateTimeRate();
bool IsFastForwardingTime();
/// Despite its name, true while random events are held back: by the lunar events, the final boss or the lanterns.
bool ShouldNormalEventsBeAbleToStart();
bool AnyPlayerReadyToFightKingSlime();

// Hurry to the next dawn or dusk, unless the dial is still cooling down. A client asks the server.
void Sundialing();
void Moondialing();
/// Passes through dawn or dusk, with all that they bring, if the other half is asked for.
void SkipToTime(int timeToSet, bool setIsDayTime);

// The small steps of the frame's update.
void UpdateCreativeGameModeOverride();
void DoUpdate_AutoSave();
void TryPlayingCreditsRoll();
void UpdateOldNPCShop();

} // namespace sod::Main
