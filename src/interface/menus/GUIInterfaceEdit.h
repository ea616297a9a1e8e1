#pragma once

namespace sod {

struct VirtualControlsHardwareConfiguration_Layout;

/// The editor in which the player rearranges the interface.
class GUIInterfaceEdit {
public:
    void LoadDefaultProfilePositions(VirtualControlsHardwareConfiguration_Layout& hardware);
    bool Enabled = false;

    // Each keeps a backup of the layouts and starts the editor on them.
    void EditInterfacePositions();
    void EditControls();
    void EditSafeRegion();

    void Draw();
    /// Restores the backup and closes the editor.
    void Cancel();
    void RestoreDefaultLayouts();
};

} // namespace sod
