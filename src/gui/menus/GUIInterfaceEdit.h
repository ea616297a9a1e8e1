#pragma once

namespace sod {

/// The editor in which the player rearranges the interface.
class GUIInterfaceEdit {
public:
    bool Enabled = false;

    void RestoreDefaultLayouts();
};

} // namespace sod
