#pragma once

#include "engine/input/KeyCode.h"

namespace sod::KeyboardInput {

/// Once a frame, before anything reads a key.
void Update();

/// Only the first local user sees the keyboard.
bool GetKey(KeyCode key);
bool GetKeyDown(KeyCode key);

} // namespace sod::KeyboardInput
