#pragma once

namespace sod {

class ControllerDevice;
class GUISettingEntry;

/// The settings page on which the player teaches the game a pad it does not know. The mouse or a finger works it, for
/// the pad itself cannot yet.
class GUIControllerHardwareProfile {
public:
    static inline bool Enabled = false;
    /// The `ControlScheme` whose glyphs the pad's buttons bear.
    static inline int ActiveScheme = 2;
    static inline std::shared_ptr<ControllerDevice> CurrentDevice;

    /// The device may be null.
    static void Open(const std::shared_ptr<ControllerDevice>& device);
    static void UpdateAndSaveCurrentProfile();
    static void Draw();
    static void Close();
    /// Has the row drawn once more, over the page.
    static void RegisterOverlay(GUISettingEntry& entry, Rectangle region);

private:
    static void DrawRows();
    static void DrawTitle();
    static void DrawMainButtons();
};

} // namespace sod
