/*
 * Describes input actions as lists of bindings that are read against a controller passed in by the
 * caller. A button action and an axis action each hold their own entries, while a vector action
 * only points at two axis actions. An entry can carry a required button state by shared_ptr, so
 * several entries can refer to one condition.
 */
#pragma once

#include "engine/input/KeyCode.h"

namespace sod {

class ControllerDevice;

namespace Controller {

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
    // Doubles as the unset value in the entries below, so it has to stay after the real buttons.
    Count
};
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

} // namespace Controller

class ControllerActionButton {
public:
    struct RequiredButtonState {
        Controller::Buttons Button = Controller::Buttons::Count;
        bool state = false;
        Controller::Buttons Button2 = Controller::Buttons::Count;
        bool state2 = false;
    };
    struct Entry {
        enum class Kind { Axis, Button, InputKey };
        Kind MappingType = Kind::Button;
        Controller::Axis Axis0 = Controller::Axis::Count;
        float Threshold = 0;
        Controller::Buttons Button = Controller::Buttons::Count;
        KeyCode InputKey = KeyCode::None;
        std::shared_ptr<RequiredButtonState> RequiredState;
    };

    void MapButton(Controller::Buttons button, std::shared_ptr<RequiredButtonState> requiredButtonState,
                   bool ignoreOthersIfExists);
    bool HasMapping() const { return !_entries.empty(); }
    // Takes element 0 without looking at the size, so HasMapping() must have returned true first.
    const Entry& FirstEntry() const { return _entries[0]; }
    bool GetButtonState(ControllerDevice* controller);
    bool GetButtonDown(ControllerDevice* controller);
    bool GetButtonUp(ControllerDevice* controller);
    bool Conflicts(const ControllerActionButton* other) const;

    List<Entry> _entries;
};

class ControllerActionAxis {
public:
    struct Entry {
        Controller::Axis Axis0 = Controller::Axis::Count;
        KeyCode Key0 = KeyCode::None;
        KeyCode Key1 = KeyCode::None;
        std::shared_ptr<ControllerActionButton::RequiredButtonState> RequiredState;
    };

    void MapAxis(Controller::Axis axis, float threshold,
                 std::shared_ptr<ControllerActionButton::RequiredButtonState> requiredButtonState);
    bool HasMapping() const { return !_entries.empty(); }
    // As with buttons, needs HasMapping() to be true.
    const Entry& FirstEntry() const { return _entries[0]; }

    List<Entry> _entries;
};

class ControllerActionVector {
public:
    Vector2 GetValue(ControllerDevice* controller);

    // Null until given; GUIControllerMappings passes null for both axes when it creates its
    // vectors.
    ControllerActionAxis* X = nullptr;
    ControllerActionAxis* Y = nullptr;
};

} // namespace sod
