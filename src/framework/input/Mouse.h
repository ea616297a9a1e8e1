#pragma once

namespace sod {

class Texture2D;

enum class ButtonState { Released, Pressed };

class MouseState {
public:
    Point Position() const { return {X, Y}; }
    bool operator==(const MouseState&) const = default;

    int X = 0;
    int Y = 0;
    /// 120 for each notch turned since the game started.
    int ScrollWheelValue = 0;
    ButtonState LeftButton = ButtonState::Released;
    ButtonState RightButton = ButtonState::Released;
    ButtonState MiddleButton = ButtonState::Released;
    ButtonState XButton1 = ButtonState::Released;
    ButtonState XButton2 = ButtonState::Released;
    int HorizontalScrollWheelValue = 0;
};

/// The game draws its own pointer, so these have no effect.
struct MouseCursor {
    static MouseCursor FromTexture2D(const Texture2D&, int, int) { return {}; }

    std::intptr_t Handle = 0;
};

/// The current user's pointer, whether a mouse, a finger or the touch controls move it.
namespace Mouse {

enum class OverrideState { None = 0, Position = 1, Click = 2, PositionAndClick = 3 };

/// In the pixels of what is being drawn, the world or the interface. The right button is reported as `MiddleButton`,
/// where the input layer looks for it. Each call counts this frame's turn of the wheel.
MouseState GetState();

/// Overrides of the world's pointer add up until a call with `None`. The position is in screen pixels, Y downward.
void SetVirtualCursorOverride(OverrideState overrideMouse, ButtonState overrideState, float x, float y);
void SetRMBOverride(bool overrideRMB, ButtonState overrideState);

/// Keeps the world's pointer in its place when the view shifts by a fraction of the screen's height.
void SetWorldScreenOffset(float y);

Vector2 GetUICursorPosition();
/// Brings that position up to date, if the interface has a cursor.
void UpdateUICursorPoint();

} // namespace Mouse
} // namespace sod
