#pragma once

#include "content/assets/StepRoutine.h"

namespace sod::Main {

/// Until it is set, `UpdateAudio` does nothing.
inline bool musicLoaded = false;

/// Loads one track a step.
StepRoutine LoadMusic_InSteps();

/// Chooses the music and fades it, following whether the game is active. Once a frame, for the first user.
void UpdateAudio();

} // namespace sod::Main
