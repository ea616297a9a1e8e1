#pragma once

#include "framework/input/Mouse.h"
#include "framework/runner/MouseStateBackup.h"

namespace sod {

/// One local user's share of the framework's mouse. Main thread only.
struct LocalUserXNAState {
    /// That of the user whose state is loaded.
    static inline LocalUserXNAState* Instance = nullptr;

    /// Wheel units, 120 to a notch, and the fraction not yet counted.
    int scrollAccum = 0;
    float scrollAccumPartial = 0;
    /// Where the interface's cursor last was, in interface pixels.
    float _uiX = 0;
    float _uiY = 0;
    /// Where the world's cursor last was, in screen pixels from the top-left corner.
    float _X = 0;
    float _Y = 0;
    float _worldScreenOffsetY = 0;

    /// The space that the mouse is reported in; a size of -1 is the world camera's.
    int _overloadScreenWidth = -1;
    int _overloadScreenHeight = -1;
    int _overloadScreenOffsetX = 0;
    int _overloadScreenOffsetY = 0;

    Mouse::OverrideState _virtualCursorOverride = Mouse::OverrideState::None;
    ButtonState _virtualCursorOverrideState = ButtonState::Released;
    float _virtualCursorOverrideX = 0;
    float _virtualCursorOverrideY = 0;
    bool _overrideRMB = false;
    ButtonState _rmbOverrideState = ButtonState::Released;

    MouseStateBackup _uiMouseState;
    MouseStateBackup _worldMouseState;
    /// The engine frame in which `_uiMouseState` was last sampled.
    int _lastUIFrame = -1;
};

} // namespace sod
