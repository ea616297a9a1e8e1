// What the input layer knows about the user's devices and the screen.
#pragma once

#include "framework/math/Vector2.h"
#include "game/state/GameEvent.h"
#include "game/state/LocalUserGameState.h"
#include "input/TriggersSet.h"

namespace sod::PlayerInput {

/// The screen's size as it was when the display mode was last set, before any zoom or interface scale.
inline int _originalScreenWidth = 0;
inline int _originalScreenHeight = 0;

inline Vector2 OriginalScreenSize() {
    return {ToFloat(_originalScreenWidth), ToFloat(_originalScreenHeight)};
}

bool UsingGamepad();

inline Vector2 GamepadThumbstickLeft;
inline Vector2 GamepadThumbstickRight;

// Of the current user.
inline TriggersPack& Triggers() {
    return *LocalUserGameState::Current().Triggers;
}

inline int& ScrollWheelDelta() {
    return LocalUserGameState::Current().ScrollWheelDelta;
}

inline GameEvent<> OnBindingChange;
inline GameEvent<> OnActionableInput;
inline Vector2 RawMouseScale = Vector2::One;
void Initialize();
void UpdateInput();
void CacheOriginalScreenDimensions();
void CacheMousePositionForZoom();
void SetZoom_UI();
void SetZoom_Unscaled();
void SetZoom_MouseInWorld();
void ResetInputsOnActiveStateChange();

} // namespace sod::PlayerInput
