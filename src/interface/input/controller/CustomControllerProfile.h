#pragma once

#include "interface/input/controller/ControllerInputs.h"

namespace sod {

namespace engine {
struct Gamepad;
}

namespace Controller {

/// What the player can teach about a pad, in the order of the page that does it.
enum class TaughtControl {
    LeftStickUp,
    LeftStickDown,
    LeftStickLeft,
    LeftStickRight,
    RightStickUp,
    RightStickDown,
    RightStickLeft,
    RightStickRight,
    DPadUp,
    DPadDown,
    DPadLeft,
    DPadRight,
    Action1,
    Action2,
    Action3,
    Action4,
    Options,
    Switch,
    LB1,
    LB2,
    LB3,
    RB1,
    RB2,
    RB3,
    Count
};

} // namespace Controller

/// How the player has taught the game a pad whose layout nobody knows. Kept per installation, by the pad's model.
struct CustomControllerProfile {
    /// One of the pad's raw inputs, and the part of its range that works the control.
    struct Binding {
        enum class Kind { Button, Axis };

        /// For an axis that was at `rest` and has been moved.
        static Binding ToAnalogue(int index, float rest, float moved);
        /// From 0 to 1.
        float Read(const engine::Gamepad& pad) const;
        bool operator==(const Binding&) const = default;

        Kind kind = Kind::Button;
        int index = 0;
        float from = 0;
        float to = 1;
    };
    using Bindings = EnumArray<Controller::TaughtControl, std::optional<Binding>>;

    /// Null for a pad that needs none. A model seen for the first time gets one that is not configured.
    static CustomControllerProfile* Of(const engine::Gamepad& pad);

    /// Takes the bindings over and stores them. The pad can be used once the essential controls are bound.
    void Teach(const std::string& modelId, const Bindings& taught, Controller::ControlScheme scheme);
    float GetAxis(const engine::Gamepad& pad, Controller::Axis axis) const;
    float GetButton(const engine::Gamepad& pad, Controller::Buttons button) const;

    bool Configured = false;
    /// What is printed on the buttons.
    Controller::ControlScheme ForcedScheme = Controller::ControlScheme::CONTROLS_ABXY_XBOX;
    Bindings bindings;

private:
    static CustomControllerProfile Load(const std::string& modelId);
    float Read(const engine::Gamepad& pad, Controller::TaughtControl control) const;
    bool HasEssentials() const;
};

} // namespace sod
