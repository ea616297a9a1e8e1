/*
 * Gives the names of buttons, axes and directions by using the enum value as an index into a
 * table.
 */
#include "interface/input/controller/ControllerInputs.h"

namespace sod::Controller {

std::string_view NameOf(Buttons button) {
    // The order must follow the enum. Stored bindings use these strings, so changing one would cut
    // them off from it.
    static constexpr std::array kNames{"Action1",        "Action2",         "Action3",      "Action4", "ShoulderLeft",
                                       "ShoulderRight",  "LeftTrigger",     "RightTrigger", "Options", "Switch",
                                       "StickClickLeft", "StickClickRight", "Back"};
    // `Count` is 13, one past the last name, and makes `at` throw.
    return kNames.at(static_cast<std::size_t>(button));
}

std::string_view NameOf(Axis axis) {
    static constexpr std::array kNames{"LeftXAxis", "LeftYAxis", "RightXAxis",  "RightYAxis",
                                       "DPadXAxis", "DPadYAxis", "LeftTrigger", "RightTrigger"};
    return kNames.at(static_cast<std::size_t>(axis));
}

std::string_view NameOf(AxisButtons direction) {
    // `DPadAxis_Up` is 10 and finds the eleventh name.
    static constexpr std::array kNames{"LeftAxis_Left",  "LeftAxis_Right",  "LeftAxis_Up",  "LeftAxis_Down",
                                       "RightAxis_Left", "RightAxis_Right", "RightAxis_Up", "RightAxis_Down",
                                       "DPadAxis_Left",  "DPadAxis_Right",  "DPadAxis_Up",  "DPadAxis_Down"};
    return kNames.at(static_cast<std::size_t>(direction));
}

} // namespace sod::Controller
