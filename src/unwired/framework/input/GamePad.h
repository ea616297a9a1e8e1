// The framework's own view of pads, which is always "none connected": the game reads them through ControllerDevice.
#pragma once

#include "framework/input/Mouse.h"

namespace sod {

// The empty braces zero every state; without them, a default-initialised local would hold
// indeterminate values.
struct GamePadButtons {
    ButtonState A{}, B{}, X{}, Y{};
    ButtonState Back{}, Start{}, BigButton{};
    ButtonState LeftShoulder{}, RightShoulder{}, LeftStick{}, RightStick{};
};

struct GamePadDPad {
    ButtonState Up{}, Down{}, Left{}, Right{};
};

struct GamePadThumbSticks {
    Vector2 Left;
    Vector2 Right;
};

struct GamePadTriggers {
    float Left = 0;
    float Right = 0;
};

struct GamePadCapabilities {
    bool IsConnected = false;
};

struct GamePadState {
    // Only declared here, because the type is still incomplete inside its own body; the definition
    // follows the struct.
    static const GamePadState Default;

    bool IsConnected = false;
    int PacketNumber = 0;
    GamePadButtons Buttons;
    GamePadDPad DPad;
    GamePadThumbSticks ThumbSticks;
    GamePadTriggers Triggers;
};

// `inline` lets every source file that includes this header share one definition.
inline constexpr GamePadState GamePadState::Default{};

using JoystickHat = GamePadDPad;
using JoystickCapabilities = GamePadCapabilities;

// The lists start empty, so check their sizes before indexing.
struct JoystickState {
    bool IsConnected = false;
    List<int> Axes;
    List<ButtonState> Buttons;
    List<JoystickHat> Hats;
};

namespace GamePad {

// The pad index is ignored: each one gives the same disconnected state.
constexpr GamePadState GetState(int) {
    return GamePadState::Default;
}

// False tells the caller that no vibration was set.
constexpr bool SetVibration(int, float, float) {
    return false;
}

} // namespace GamePad

namespace Joystick {

inline JoystickState GetState(int) {
    return {};
}

} // namespace Joystick
} // namespace sod
