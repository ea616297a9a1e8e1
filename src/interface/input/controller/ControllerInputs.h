// The buttons and axes of a gamepad. Bindings are stored under these names.
#pragma once

#include "base/collections/EnumArray.h"

namespace sod::Controller {

/// `Count` also stands for no button.
enum class Buttons {
    Action1,
    Action2,
    Action3,
    Action4,
    ShoulderLeft,
    ShoulderRight,
    LeftTrigger,
    RightTrigger,
    Options,
    Switch,
    StickClickLeft,
    StickClickRight,
    Back,
    Count
};

/// Right and down are positive. `Count` also stands for no axis.
enum class Axis {
    LeftXAxis,
    LeftYAxis,
    RightXAxis,
    RightYAxis,
    DPadXAxis,
    DPadYAxis,
    LeftTrigger,
    RightTrigger,
    Count
};

/// One direction of a stick or of the d-pad, used as a button.
enum class AxisButtons {
    LeftAxis_Left,
    LeftAxis_Right,
    LeftAxis_Up,
    LeftAxis_Down,
    RightAxis_Left,
    RightAxis_Right,
    RightAxis_Up,
    RightAxis_Down,
    DPadAxis_Left,
    DPadAxis_Right,
    DPadAxis_Up,
    DPadAxis_Down,
    Count
};

/// What is printed on a pad's buttons; also the row of the glyph sheets.
enum class ControlScheme {
    CONTROLS_1234,
    CONTROLS_ABXY_GREY,
    CONTROLS_ABXY_XBOX,
    CONTROLS_OUYA,
    CONTROLS_PS4,
    CONTROLS_ABXY_STEELSERIES,
    CONTROLS_SWITCH,
    CONTROLS_STADIA
};

constexpr Axis AxisOf(AxisButtons direction) {
    const int index = static_cast<int>(direction);
    return index >= 0 && direction < AxisButtons::Count ? static_cast<Axis>(index / 2) : Axis::Count;
}

/// The other axis of the same stick; a trigger is its own.
constexpr Axis PartnerOf(Axis axis) {
    return axis <= Axis::DPadYAxis ? static_cast<Axis>(static_cast<int>(axis) ^ 1) : axis;
}

constexpr bool OnSameStick(AxisButtons direction, Axis axis) {
    return AxisOf(direction) == axis || AxisOf(direction) == PartnerOf(axis);
}

std::string_view NameOf(Buttons button);
std::string_view NameOf(Axis axis);
std::string_view NameOf(AxisButtons direction);

} // namespace sod::Controller
