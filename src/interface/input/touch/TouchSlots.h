// The slots of the active touch profile, as the controller hit-tests and draws them.
#pragma once

#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControlsStyles.h"

namespace sod {

struct TouchSlot {
    /// 0 without a profile or its hardware configuration.
    static int Count();
    /// Styles are shared between slots, so the look that this gives is in place only until the next call. A slot that
    /// is missing, unbound or without a style has neither a button nor a stick.
    static TouchSlot Place(int index);
    Vector2 Centre() const;

    TouchAction action = TouchAction::Count;
    const VirtualControlsHardwareConfigurationMapping_Layout* mapping = nullptr;
    QuickActionButton_Layout* button = nullptr;
    Axis_Layout* stick = nullptr;
    /// A button's picture, and the flag that shows it held.
    QuickActionButton_Layout::QuickActionControl icon{};
    GUIVirtualInputController::ControlType flag{};
    /// Holds `button` or `stick` where the style's own look won't do.
    std::shared_ptr<void> look{};
};

/// The active profile's digit, over the button that switches profiles.
void DrawProfileNumber(const QuickActionButton_Layout& button);

} // namespace sod
