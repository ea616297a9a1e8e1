#pragma once

#include "interface/input/controller/CustomControllerProfile.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/GUISettingEntry.h"

namespace sod {

class ControllerDevice;

/// A control of the pad that is being taught. Opened, the row waits for the player to press or move it.
class GUIControllerHardwareProfileEntry final : public GUISettingEntry {
public:
    GUIControllerHardwareProfileEntry(Controller::TaughtControl control, std::shared_ptr<ControllerDevice> device);

    void Draw() override;
    void DrawOverlay() override;
    float GetElementHeight() const override;
    void CloseOptions();

    const Controller::TaughtControl Control;
    std::optional<CustomControllerProfile::Binding> Binding;

private:
    bool DrawRow();
    bool Capture();
    bool IsOverOptions();

    std::shared_ptr<ControllerDevice> _device;
    /// It waits for an input.
    bool displayOptions = false;
    Menus::InputBlocker _optionsBlocker;
    /// Where each axis rests.
    std::array<float, 20> InitialInputRange{};
    float buttonScale = 0;
    float _cancelScale = 0;
    float _clearScale = 0;
};

} // namespace sod
