#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>

namespace sod::engine {

/// The action buttons are named for where they sit, whatever is printed on them.
enum class PadButton {
    South,
    East,
    West,
    North,
    Back,
    Guide,
    Start,
    LeftStick,
    RightStick,
    LeftShoulder,
    RightShoulder,
    DPadUp,
    DPadDown,
    DPadLeft,
    DPadRight,
    Share,
    TouchPad,
    Count,
};

/// Sticks run from -1 to 1, right and up being positive; triggers from 0 to 1.
enum class PadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger, Count };

/// The family of a pad, which decides what is printed on its buttons.
enum class PadStyle { Unknown, Xbox360, XboxOne, PlayStation3, PlayStation4, NintendoSwitch, GoogleStadia, Shield };

/// One pad as it stands for this frame, with dead zones applied.
struct Gamepad {
    static constexpr int kRawInputs = 20;

    bool& Button(PadButton button) { return buttons.at(static_cast<std::size_t>(button)); }
    bool Button(PadButton button) const { return buttons.at(static_cast<std::size_t>(button)); }
    float& Axis(PadAxis axis) { return axes.at(static_cast<std::size_t>(axis)); }
    float Axis(PadAxis axis) const { return axes.at(static_cast<std::size_t>(axis)); }

    std::string name;
    /// The same for every pad of one model, and from run to run.
    std::string modelId;
    PadStyle style = PadStyle::Unknown;
    bool attached = true;
    /// False for a pad whose layout nobody knows: only its raw inputs move.
    bool hasKnownLayout = true;
    std::array<bool, static_cast<std::size_t>(PadButton::Count)> buttons{};
    std::array<float, static_cast<std::size_t>(PadAxis::Count)> axes{};
    /// In the order in which the hardware reports them. Each hat follows the axes as two more.
    std::array<bool, kRawInputs> rawButtons{};
    std::array<float, kRawInputs> rawAxes{};
};

/// The pads plugged in. The window, or a script, attaches them and writes their state. Main thread only.
namespace Gamepads {

/// In the order in which they were attached.
std::span<const std::shared_ptr<Gamepad>> All();

std::shared_ptr<Gamepad> Attach(Gamepad pad);
/// Whoever still holds the pad sees it at rest and not attached.
void Detach(const std::shared_ptr<Gamepad>& pad);

} // namespace Gamepads
} // namespace sod::engine
