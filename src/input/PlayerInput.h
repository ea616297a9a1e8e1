// What the input layer knows about the user's devices and the screen.
#pragma once

#include "framework/math/Vector2.h"

namespace sod::PlayerInput {

/// The screen's size as it was when the display mode was last set, before any zoom or interface scale.
inline int _originalScreenWidth = 0;
inline int _originalScreenHeight = 0;

inline Vector2 OriginalScreenSize() {
    return {ToFloat(_originalScreenWidth), ToFloat(_originalScreenHeight)};
}

bool UsingGamepad();

} // namespace sod::PlayerInput
