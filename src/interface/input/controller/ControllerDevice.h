#pragma once

#include "interface/input/controller/CustomControllerProfile.h"

namespace sod {

/// One pad's buttons and axes in this frame and the last, with how long each has been held.
class ControllerDevice {
public:
    using ControlScheme = Controller::ControlScheme;

    /// A shoulder button held this many seconds was meant as a modifier.
    static constexpr float kTapTime = 0.25f;

    explicit ControllerDevice(std::shared_ptr<engine::Gamepad> device);

    /// The current user has the shoulder buttons and the triggers trade places.
    static bool& SwapBumpersTriggers();

    /// Reads the pad; true when it is in use.
    bool Update(float elapsedTime);
    /// Lets go of everything without reporting releases.
    void ResetState();
    /// The game is only now turning to this pad, and takes three frames to find out what lies before the player. The
    /// tap that made it turn lasts as long.
    void ProlongPresses() { _framesToProlong = 2; }

    bool ButtonState(Controller::Buttons button) const { return KeyState_[button]; }
    bool ButtonDown(Controller::Buttons button) const { return KeyStateDown_[button]; }
    bool ButtonUp(Controller::Buttons button) const { return KeyStateUp_[button]; }
    float ButtonTime(Controller::Buttons button) const { return KeyTime_[button]; }
    float GetAxis(Controller::Axis axis) const { return AxisValue[axis]; }

    ControlScheme Controls;
    std::shared_ptr<engine::Gamepad> Device;
    EnumArray<Controller::Axis, float> AxisValue;
    EnumArray<Controller::Axis, float> PreviousAxisValue;
    /// Seconds away from rest. On its way to the other side a stick does not rest, so that a shoulder tapped meanwhile
    /// gives it no other meaning; one that is held longer does.
    EnumArray<Controller::Axis, float> AxisTime_;
    /// Seconds held; kept through the frame of the release.
    EnumArray<Controller::Buttons, float> KeyTime_;
    EnumArray<Controller::Buttons, bool> KeyState_;
    /// The button has served as a modifier during this press, or was pressed with one that gives it another meaning.
    EnumArray<Controller::Buttons, bool> KeyConsumed_;
    EnumArray<Controller::Axis, bool> AxisConsumed_;
    EnumArray<Controller::Buttons, bool> PreviousKeyState_;
    EnumArray<Controller::Buttons, bool> KeyStateUp_;
    EnumArray<Controller::Buttons, bool> KeyStateDown_;

private:
    bool GetKeyRaw(Controller::Buttons button) const;
    float GetAxisRaw(Controller::Axis axis) const;
    bool UpdateAxis(Controller::Axis axis, float elapsedTime);
    bool UpdateButton(Controller::Buttons button, float elapsedTime);

    /// Seconds in the middle, away from rest, and on this side.
    EnumArray<Controller::Axis, float> _middleTime;
    EnumArray<Controller::Axis, float> _awayTime;
    EnumArray<Controller::Axis, float> _sideTime;

    int _framesToProlong = 0;
};

} // namespace sod
