// The game's update: one call for each sixtieth of a second.
#pragma once

#include "game/state/FrameState.h"

namespace sod {

struct GameTime;

namespace Main {

/// One tick, unless a draw is under way, and then the queued actions.
void Update(const GameTime& gameTime);

/// Any thread. The action runs on the main thread at the end of the next update.
void QueueMainThreadAction(std::function<void()> action);
/// An action that fails leaves those behind it in the queue.
void ConsumeAllMainThreadActions();

/// Lets the world run, or holds it while one is being loaded or joined.
void ToggleGameplayUpdates(bool state);
/// Only `ProcessingData` is accepted; the update makes the other moves itself.
void TrySetPreparationState(WorldPreparationState state);
inline bool ShouldUpdateEntities() {
    return _worldPreparationState == WorldPreparationState::Ready;
}

void FixUIScale();
void UpdateSettingUnlocks();
void QuitGame();

} // namespace Main
} // namespace sod
