#pragma once

namespace sod {

/// The on-screen controls, and the gamepad that can take their place.
class GUIVirtualInputController {
public:
    void Update(float elapsedTime);

    /// The gamepad is in charge.
    bool ControllerActive = false;
};

} // namespace sod
