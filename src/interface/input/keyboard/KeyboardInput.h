// The hardware keyboard and the mouse's buttons. Only the first local user sees them.
#pragma once

#include "engine/input/KeyCode.h"

namespace sod::KeyboardInput {

/// Once a frame, before anything reads a key.
void Update();

/// Enter is held since it was pressed together with Alt. Such a press is for the window, and no other question sees it.
bool IsAltEnterHeld();

// Held, pressed in this frame, and released in this frame.
bool GetKey(KeyCode key);
bool GetKeyDown(KeyCode key);
bool GetKeyUp(KeyCode key);

} // namespace sod::KeyboardInput
