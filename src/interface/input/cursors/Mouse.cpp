/*
 * Tells the game where the pointer is, whether it presses and how far the wheel has turned.
 * `GetState` takes the interface's cursor while the interface is being rendered and the world's
 * cursor otherwise, so two calls in one frame can differ. Positions, overrides and wheel sums live
 * in the current user's `LocalUserXNAState`, where the last position outlasts the cursor that set
 * it. Overrides set here stay in force until they are changed, and only the world's pointer heeds
 * them.
 */
#include "framework/input/Mouse.h"

#include "framework/platform/users/LocalUserXNAState.h"
#include "framework/platform/users/PerUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/state/View.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/Cursor.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"

namespace sod::Mouse {
namespace {

constexpr float kWheelUnitsPerNotch = 120;

/// Where the pointer is and whether it presses.
struct Pointer {
    Vector2 position;
    ButtonState button;
};

LocalUserXNAState& State() {
    return Deref(LocalUserXNAState::Instance);
}

bool Has(OverrideState flags, OverrideState flag) {
    return (static_cast<int>(flags) & static_cast<int>(flag)) != 0;
}

ButtonState ToButtonState(bool pressed) {
    return pressed ? ButtonState::Pressed : ButtonState::Released;
}

bool Presses(const Cursor* cursor) {
    return cursor != nullptr && cursor->Down && cursor->PinchWait == 0;
}

/// The overrides belong to the world and do not reach the interface.
Pointer InterfacePointer() {
    // Has to come first, as `GetUICursorPosition` only returns what was stored last.
    UpdateUICursorPoint();
    const Cursor* cursor = Deref(XNAUIInputLayer::Instance).GetUICursor();
    return {GetUICursorPosition(), ToButtonState(Presses(cursor))};
}

Pointer WorldPointer() {
    LocalUserXNAState& state = State();
    const Vector2 screen(XNAEmberRunner::ScreenWidth(), XNAEmberRunner::ScreenHeight());
    const Cursor* cursor = Deref(XNAUIInputLayer::Instance).GetWorldCursor();
    if (Has(state._virtualCursorOverride, OverrideState::Position)) {
        state._X = ToFloat(ToInt(state._virtualCursorOverrideX));
        state._Y = ToFloat(ToInt(state._virtualCursorOverrideY));
    } else if (cursor != nullptr) {
        state._X = cursor->Position.X;
        // Cursors count from the bottom and the mouse state from the top: on a screen 1080 high,
        // 1000 becomes 80.
        state._Y = screen.Y - cursor->Position.Y;
    }

    const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    // A size of -1 means that nothing overrides the camera's own.
    const int width = state._overloadScreenWidth == -1 ? camera._cameraWidth : state._overloadScreenWidth;
    const int height = state._overloadScreenHeight == -1 ? camera._cameraHeight : state._overloadScreenHeight;
    // From screen pixels to the camera's: x = 500 on a screen 1920 wide, with a camera 960 wide,
    // gives 250.5.
    Vector2 position(state._X / screen.X * ToFloat(width) + 0.5f, state._Y / screen.Y * ToFloat(height) + 0.5f);
    if (cursor != nullptr && cursor->ViewWait > 0) {
        // Cancels the view's movement since the touch began. If the corner went from 1000 to 1006,
        // the pointer moves back by 6 and still means the same place in the world.
        position += cursor->View - Main::screenPosition();
    }
    // Independent of the position's override, so a finger can aim while something else clicks, or
    // the reverse.
    if (Has(state._virtualCursorOverride, OverrideState::Click)) {
        return {position, state._virtualCursorOverrideState};
    }
    return {position, ToButtonState(Presses(cursor))};
}

/// The frame whose turn of the wheel is counted already. Every tick and every drawing asks for the state.
PerUser<int> wheelFrame;

void AccumulateWheel() {
    if (std::exchange(wheelFrame.Mine(), XNAEmberRunner::_frame) == XNAEmberRunner::_frame) {
        return;
    }
    LocalUserXNAState& state = State();
    // One frame adds at most one notch. The total is whole, so the fraction is carried over: a
    // turn of 0.01 makes 1.2 units, of which 1 is counted and 0.2 kept for the next frame.
    state.scrollAccumPartial += Clamp(XNAEmberRunner::GetMouseScrollDelta(), -1.0f, 1.0f) * kWheelUnitsPerNotch;
    const int whole = ToInt(state.scrollAccumPartial);
    state.scrollAccum += whole;
    state.scrollAccumPartial -= ToFloat(whole);
}

} // namespace

MouseState GetState() {
    const LocalUserXNAState& state = State();
    const bool inInterface = XNAEmberRunner::RenderingUI();
    const Pointer pointer = inInterface ? InterfacePointer() : WorldPointer();

    ButtonState right = !inInterface && state._overrideRMB ? state._rmbOverrideState : ButtonState::Released;
    // With the keyboard in use the real right button replaces the override, in the interface too.
    // Without it the wheel's total stands still.
    if (GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
        AccumulateWheel();
        right = ToButtonState(XNAEmberRunner::GetMouseButton(1));
    }
    // The right button is handed on as `MiddleButton`, so that is where callers have to look for
    // it.
    return {
        .X = ToInt(pointer.position.X) + state._overloadScreenOffsetX,
        .Y = ToInt(pointer.position.Y) + state._overloadScreenOffsetY,
        .ScrollWheelValue = state.scrollAccum,
        .LeftButton = pointer.button,
        .MiddleButton = right,
    };
}

void SetVirtualCursorOverride(OverrideState overrideMouse, ButtonState overrideState, float x, float y) {
    LocalUserXNAState& state = State();
    if (overrideMouse == OverrideState::None) {
        state._virtualCursorOverride = OverrideState::None;
        return;
    }
    // Flags add up over calls: setting the position and then the click leaves both in force. Only
    // `None` takes them away, and then all at once.
    state._virtualCursorOverride =
        static_cast<OverrideState>(static_cast<int>(state._virtualCursorOverride) | static_cast<int>(overrideMouse));
    if (Has(overrideMouse, OverrideState::Position)) {
        state._virtualCursorOverrideX = x;
        state._virtualCursorOverrideY = y;
    }
    if (Has(overrideMouse, OverrideState::Click)) {
        state._virtualCursorOverrideState = overrideState;
    }
}

void SetRMBOverride(bool overrideRMB, ButtonState overrideState) {
    State()._overrideRMB = overrideRMB;
    State()._rmbOverrideState = overrideState;
}

void SetWorldScreenOffset(float y) {
    LocalUserXNAState& state = State();
    // Shifts the stored position by the change alone, so repeating the same offset does nothing.
    // Going from 0 to 0.1 on a screen 1000 high adds 100. It matters while no cursor is there to
    // overwrite `_Y`.
    state._Y -= (state._worldScreenOffsetY - y) * ToFloat(XNAEmberRunner::ScreenHeight());
    state._worldScreenOffsetY = y;
}

Vector2 GetUICursorPosition() {
    return {State()._uiX, State()._uiY};
}

void UpdateUICursorPoint() {
    // Without a cursor the last point stays, so the interface's pointer rests where the finger
    // left it.
    if (const Cursor* cursor = Deref(XNAUIInputLayer::Instance).GetUICursor()) {
        const Vector2 position = XNAEmberRunner::AdjustRealScreenForUI(cursor->Position);
        State()._uiX = position.X;
        State()._uiY = position.Y;
    }
}

} // namespace sod::Mouse
