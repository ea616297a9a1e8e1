#pragma once

namespace sod {

class Texture2D;
/// The on-screen controls, and the gamepad that can take their place.
class GUIVirtualInputController {
public:
    static inline Texture2D* _movement = nullptr;
    static inline Texture2D* _autoFireOff = nullptr;

    void Update(float elapsedTime);

    /// The gamepad is in charge.
    bool ControllerActive = false;
};

} // namespace sod
