/*
 * Tells whether a modifier is held in a given keyboard state, counting its left and right keys
 * alike.
 */
#pragma once

#include "framework/input/Keyboard.h"

namespace sod::Utils {

inline bool PressingShift(const KeyboardState& keyboard) {
    return keyboard.IsKeyDown(Keys::LeftShift) || keyboard.IsKeyDown(Keys::RightShift);
}

inline bool PressingControl(const KeyboardState& keyboard) {
    return keyboard.IsKeyDown(Keys::LeftControl) || keyboard.IsKeyDown(Keys::RightControl);
}

} // namespace sod::Utils
