#pragma once

#include "interface/input/touch/VirtualControlsStyles.h"

namespace sod {

/// Changes the profile of the touch controls: to the next one, or to one chosen from a list beside the button.
class GUIProfileSwitch {
public:
    /// The next that could be left again.
    void CycleNextProfile();
    void Show(const VirtualControlsHardwareConfigurationMapping_Layout& origin);
    void Draw();
    bool IsOver(Vector2 position);

private:
    void LoadOriginRegion() const;

    bool Visible = false;
    VirtualControlsHardwareConfigurationMapping_Layout buttonOrigin;
    Array<float, 4> ProfileScales{};
};

} // namespace sod
