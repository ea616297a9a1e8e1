#pragma once

namespace sod {

struct VirtualControlsHardwareConfiguration_Layout;

/// The editor in which the player rearranges the interface.
class GUIInterfaceEdit {
public:
    void LoadDefaultProfilePositions(VirtualControlsHardwareConfiguration_Layout& hardware);
    bool Enabled = false;

    void RestoreDefaultLayouts();
};

} // namespace sod
