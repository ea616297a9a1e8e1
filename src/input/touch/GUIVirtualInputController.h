#pragma once

namespace sod {

class ContentManager;

class Texture2D;
/// The on-screen controls, and the gamepad that can take their place.
class GUIVirtualInputController {
public:
    static inline Texture2D* _movement = nullptr;
    static inline Texture2D* _autoFireOff = nullptr;

    void Update(float elapsedTime);

    /// The gamepad is in charge.
    bool ControllerActive = false;

    enum class LeftStickJumpMode { DoubleTap, SingleTap, Up, Disabled };
    static void LoadContent(ContentManager& content);
    void Hide();
    bool EnableBuildGridSnap = false;
    bool AutoSelectToggleTouch = false;
    bool AutoSelectToggleController = false;
    bool AutoSelectToggleKeyboard = false;
    bool StashCraftedItems = true;
    float TouchAimSensitivity = 1;
    LeftStickJumpMode JumpMode = LeftStickJumpMode::DoubleTap;
};

} // namespace sod
