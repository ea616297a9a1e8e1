#pragma once

namespace sod {

/// Moves the interface's focus by gamepad.
class GUIControllerNavigationController {
public:
    void UpdateUINavigation(float elapsedTime);
    void Activate();
    /// Moves the gamepad's cursor to the middle of the focused element.
    void UpdateCursorPosition();
};

} // namespace sod
