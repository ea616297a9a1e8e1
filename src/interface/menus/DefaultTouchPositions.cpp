/*
 * Sets the standard places of the touch controls and page icons, with one set for tablets and one
 * for smaller screens; GUIInterfaceEdit::RestoreDefaults calls it before copying the configuration
 * to the active profile.
 */
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/menus/GUIInterfaceEdit.h"

namespace sod {

void GUIInterfaceEdit::LoadDefaultProfilePositions(VirtualControlsHardwareConfiguration_Layout& hardware) {
    const XNAEmberRunner& runner = Deref(XNAEmberRunner::_instance);
    // A height exactly at the limit counts as a tablet.
    const bool tablet = runner.UICameraSettings->PhysicalHeight >= runner.DefaultUITabletMode;
    hardware.LeftControlsPosition = hardware.RightControlsPosition = tablet ? Vector2(119, 129) : Vector2(175, 77);
    hardware.SettingsPosition = tablet ? Vector2(98, 107) : Vector2(151, 56);
    // Mirrors SettingsPosition: 98 there is -98 here.
    hardware.MenuPosition = tablet ? Vector2(-98, 107) : Vector2(-151, 56);
    hardware.LeftPagePosition = tablet ? Vector2(-75, 83) : Vector2(-170, -132);
    hardware.RightPagePosition = tablet ? Vector2(-44, 83) : Vector2(132, -173);
    hardware.PageControls = tablet ? GUIPageIcons::PageControlsType::Bottom : GUIPageIcons::PageControlsType::Vertical;
}

} // namespace sod
