#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

/// The buttons that the interface knows; also known as `GUIControllerInputButton::LinkedControlType`.
enum class LinkedControlType {
    Action1,
    Action2,
    Action3,
    Action4,
    LB,
    RB,
    LT,
    RT,
    View,
    Options,
    LeftStick,
    RightStick
};
LAYOUT_ENUM(LinkedControlType, Action1, Action2, Action3, Action4, LB, RB, LT, RT, View, Options, LeftStick, RightStick)

} // namespace sod
