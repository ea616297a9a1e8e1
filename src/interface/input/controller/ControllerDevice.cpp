/*
 * Turns the raw state of one gamepad into held, pressed and released buttons, axis values and the
 * times that tell a modifier from a tap. `Update` runs once for each step of time: it reads every
 * axis and then every button through the raw getters, shifts the present values into the previous
 * ones and derives the edges and times from the two. The raw getters apply the player's own
 * profile and the button swaps, so the later steps deal only in logical inputs. The swap setting
 * belongs to the current user's state, which must be loaded before `Update`.
 */
#include "interface/input/controller/ControllerDevice.h"

#include "engine/input/Gamepads.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

using Controller::Axis;
using Controller::Buttons;
using Controller::ControlScheme;
using engine::PadAxis;
using engine::PadButton;
using engine::PadStyle;

/// How far an analogue input goes before it counts as a pressed button.
constexpr float kPressThreshold = 0.3f;

// A player's own profile decides first, then the pad's style, and the name only for an unknown
// style.
ControlScheme GlyphsOf(const engine::Gamepad& pad) {
    if (const CustomControllerProfile* profile = CustomControllerProfile::Of(pad)) {
        return profile->ForcedScheme;
    }
    switch (pad.style) {
    case PadStyle::PlayStation3:
    case PadStyle::PlayStation4:
        return ControlScheme::CONTROLS_PS4;
    case PadStyle::Xbox360:
    case PadStyle::XboxOne:
    case PadStyle::Shield:
        return ControlScheme::CONTROLS_ABXY_XBOX;
    case PadStyle::NintendoSwitch:
        return ControlScheme::CONTROLS_SWITCH;
    case PadStyle::GoogleStadia:
        return ControlScheme::CONTROLS_STADIA;
    case PadStyle::Unknown:
        break;
    }

    // Some pads give themselves away only by name. The layout of any other is known by the letters A, B, X and Y.
    constexpr std::pair<std::string_view, ControlScheme> kByName[] = {
        {"Xbox Wireless Controller", ControlScheme::CONTROLS_ABXY_XBOX},
        {"DUALSHOCK 4 Wireless Controller", ControlScheme::CONTROLS_PS4},
        {"Nimbus", ControlScheme::CONTROLS_ABXY_STEELSERIES},
        {"OUYA", ControlScheme::CONTROLS_OUYA},
    };
    Log::Message("{}", pad.name);
    for (const auto& [name, scheme] : kByName) {
        if (pad.name.find(name) != std::string::npos) {
            return scheme;
        }
    }
    return ControlScheme::CONTROLS_ABXY_GREY;
}

// Works both ways: either of the two gives the other, and a third button comes back unchanged.
Buttons Swapped(Buttons button, Buttons one, Buttons other) {
    return button == one ? other : button == other ? one : button;
}

bool ReadButton(const engine::Gamepad& pad, Buttons button) {
    switch (button) {
    case Buttons::Action1:
        return pad.Button(PadButton::South);
    case Buttons::Action2:
        return pad.Button(PadButton::East);
    case Buttons::Action3:
        return pad.Button(PadButton::West);
    case Buttons::Action4:
        return pad.Button(PadButton::North);
    case Buttons::ShoulderLeft:
        return pad.Button(PadButton::LeftShoulder);
    case Buttons::ShoulderRight:
        return pad.Button(PadButton::RightShoulder);
    case Buttons::LeftTrigger:
        // Triggers are analogue here, so 0.29 is not yet a press and 0.3 is.
        return pad.Axis(PadAxis::LeftTrigger) >= kPressThreshold;
    case Buttons::RightTrigger:
        return pad.Axis(PadAxis::RightTrigger) >= kPressThreshold;
    case Buttons::Options:
        return pad.Button(PadButton::Start) || pad.Button(PadButton::Guide);
    case Buttons::Switch:
        return pad.Button(PadButton::Back) || pad.Button(PadButton::Share) || pad.Button(PadButton::TouchPad);
    case Buttons::StickClickLeft:
        return pad.Button(PadButton::LeftStick);
    case Buttons::StickClickRight:
        return pad.Button(PadButton::RightStick);
    // `Back` and `Count` have no source on the pad and read as not held.
    default:
        return false;
    }
}

float DPadValue(const engine::Gamepad& pad, PadButton negative, PadButton positive) {
    // Left and right held together cancel out to 0.
    return (pad.Button(positive) ? 1.0f : 0.0f) - (pad.Button(negative) ? 1.0f : 0.0f);
}

} // namespace

// `Controls` is declared before `Device` and is therefore initialised first, while `device` still
// holds the pad. With the two members in the other order, `GlyphsOf` would dereference a pointer
// that has been moved from.
ControllerDevice::ControllerDevice(std::shared_ptr<engine::Gamepad> device)
    : Controls(GlyphsOf(*device)), Device(std::move(device)) {}

bool& ControllerDevice::SwapBumpersTriggers() {
    return LocalUserGameState::Current().SwapBumpersTriggers;
}

bool ControllerDevice::GetKeyRaw(Buttons button) const {
    if (SwapBumpersTriggers()) {
        // The question is redirected, not the answer: asked for `ShoulderLeft`, it goes on to read
        // `LeftTrigger`. This comes before the profile is consulted, so profiles are subject to
        // the swap too. Axes are not swapped.
        button = Swapped(button, Buttons::ShoulderLeft, Buttons::LeftTrigger);
        button = Swapped(button, Buttons::ShoulderRight, Buttons::RightTrigger);
    }
    if (Device->style == PadStyle::NintendoSwitch) {
        button = Swapped(button, Buttons::Action3, Buttons::Action4);
    }
    if (!Device->attached) {
        return false;
    }
    const CustomControllerProfile* profile = CustomControllerProfile::Of(*Device);
    return profile != nullptr ? profile->GetButton(*Device, button) >= kPressThreshold : ReadButton(*Device, button);
}

float ControllerDevice::GetAxisRaw(Axis axis) const {
    const engine::Gamepad& pad = *Device;
    if (const CustomControllerProfile* profile = CustomControllerProfile::Of(pad)) {
        return profile->GetAxis(pad, axis);
    }
    switch (axis) {
    case Axis::LeftXAxis:
        return pad.Axis(PadAxis::LeftX);
    case Axis::LeftYAxis:
        // The sign is turned so that down is positive, as for the d-pad below.
        return -pad.Axis(PadAxis::LeftY);
    case Axis::RightXAxis:
        return pad.Axis(PadAxis::RightX);
    case Axis::RightYAxis:
        return -pad.Axis(PadAxis::RightY);
    case Axis::DPadXAxis:
        return DPadValue(pad, PadButton::DPadLeft, PadButton::DPadRight);
    case Axis::DPadYAxis:
        return DPadValue(pad, PadButton::DPadUp, PadButton::DPadDown);
    case Axis::LeftTrigger:
        return pad.Axis(PadAxis::LeftTrigger);
    case Axis::RightTrigger:
        return pad.Axis(PadAxis::RightTrigger);
    default:
        return 0;
    }
}

bool ControllerDevice::UpdateAxis(Axis axis, float elapsedTime) {
    PreviousAxisValue[axis] = std::exchange(AxisValue[axis], GetAxisRaw(axis));
    const bool moved = AxisValue[axis] != 0;
    // Lasts through the frame in which the axis comes to rest, as the previous value is not yet 0
    // then, and ends in the next.
    AxisConsumed_[axis] = AxisConsumed_[axis] && PreviousAxisValue[axis] != 0;
    constexpr float kRest = 0.1f;
    // `middleTime` is the rest before this frame, while the field already counts this one.
    const float middleTime = std::exchange(_middleTime[axis], moved ? 0 : _middleTime[axis] + elapsedTime);
    // A short rest does not break the time away. At 0.04 seconds a frame, the first three frames
    // at rest see 0, 0.04 and 0.08 and go on counting; the fourth sees 0.12 and starts again from
    // 0.
    _awayTime[axis] = middleTime < kRest ? _awayTime[axis] + elapsedTime : 0;
    // The product is positive only when both frames lie on the same side, so a crossing or a rest
    // starts this again.
    _sideTime[axis] = AxisValue[axis] * PreviousAxisValue[axis] > 0 ? _sideTime[axis] + elapsedTime : 0;
    // A thumb that rolls round the middle passes other directions, which are not meant.
    constexpr float kSettled = 0.15f;
    // Take a stick away from rest for 1 second that has crossed to the other side. For the first
    // 0.15 seconds there it still reports the full time; then it drops to 0.25, and from 0.25
    // seconds on it follows the time on this side. The smaller of the two keeps a fresh push of
    // 0.2 seconds at 0.2.
    AxisTime_[axis] =
        _sideTime[axis] < kSettled ? _awayTime[axis] : Min(_awayTime[axis], Max(_sideTime[axis], kTapTime));
    return moved;
}

bool ControllerDevice::UpdateButton(Buttons button, float elapsedTime) {
    // While presses are prolonged, a held button stays held even if the pad has let go of it.
    const bool held = GetKeyRaw(button) || (_framesToProlong > 0 && KeyState_[button]);
    const bool heldBefore = std::exchange(KeyState_[button], held);
    const bool heldBeforeThat = std::exchange(PreviousKeyState_[button], heldBefore);
    KeyStateUp_[button] = heldBefore && !held;
    KeyStateDown_[button] = held && !heldBefore;

    // Time and consumption are cleared in the frame of the press and after that of the release. In
    // the release frame itself both are still there to be read.
    if (!heldBefore) {
        KeyTime_[button] = 0;
        KeyConsumed_[button] = false;
    } else if (held) {
        KeyTime_[button] += elapsedTime;
    }
    // A button keeps the pad in use for two frames after it was last held, the release frame and
    // one more.
    return held || heldBefore || heldBeforeThat;
}

bool ControllerDevice::Update(float elapsedTime) {
    bool inUse = false;
    for (const Axis axis : kEvery<Axis>) {
        // `|=` evaluates its right side every time; a short-circuiting `||` would leave the
        // remaining inputs without an update.
        inUse |= UpdateAxis(axis, elapsedTime);
    }
    for (const Buttons button : kEvery<Buttons>) {
        inUse |= UpdateButton(button, elapsedTime);
    }
    // Counted down after the buttons, so a value of 2 covers this update and the next.
    _framesToProlong = Max(_framesToProlong - 1, 0);
    return inUse;
}

void ControllerDevice::ResetState() {
    // Present and previous go together, or the next update would see a release. A button that is
    // still down then reads as a new press.
    AxisValue = PreviousAxisValue = {};
    KeyState_ = PreviousKeyState_ = KeyStateUp_ = KeyStateDown_ = {};
}

} // namespace sod
