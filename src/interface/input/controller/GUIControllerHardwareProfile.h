#pragma once

namespace sod {

class ControllerDevice;

/// The settings page on which the player teaches the game a pad it does not know.
class GUIControllerHardwareProfile {
public:
    static inline bool Enabled = false;
    /// The `ControlScheme` whose glyphs the pad's buttons bear.
    static inline int ActiveScheme = 0;
    static inline std::shared_ptr<ControllerDevice> CurrentDevice;

    /// The device may be null.
    static void Open(const std::shared_ptr<ControllerDevice>& device);
    static void UpdateAndSaveCurrentProfile();
    static void Draw();
    static void Close();
};

} // namespace sod
