// The splash screen, behind which the content is loaded a little every frame.
#pragma once

#include "content/assets/StepRoutine.h"

namespace sod::Main {

inline StepRoutine _gameContentLoadProcess;

StepRoutine LoadContent_Deferred();
/// The whole of a frame's drawing while `showSplash` is set. The last one initialises the game and clears the flag.
void DrawSplash();

} // namespace sod::Main
