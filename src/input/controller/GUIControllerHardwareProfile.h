#pragma once

namespace sod {

/// The settings page on which the player teaches the game a pad it does not know.
class GUIControllerHardwareProfile {
public:
    static inline bool Enabled = false;
};

} // namespace sod
