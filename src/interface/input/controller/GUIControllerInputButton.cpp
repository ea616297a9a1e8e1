/*
 * Finds the picture of a pad control: each getter returns a sheet and writes the glyph's cell into
 * `srcRegion`. The column comes from the control and the row from a control scheme, either the
 * caller's or the active pad's. `GetButtonTexureInformation` passes stick clicks and shoulder
 * buttons on to the other two getters. `LoadContent` has to run first, since the sheets are null
 * until then.
 */
#include "interface/input/controller/GUIControllerInputButton.h"

#include "framework/content/ContentManager.h"
#include "framework/platform/QelPlatform.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerDevice.h"

namespace sod::GUIControllerInputButton {
namespace {

using Controller::ControlScheme;

// Six columns by three rows hold the 18 values of `AxisControl` in order, so `DPadDummy` must keep
// its place.
constexpr int kAxisColumns = 6;
constexpr int kAxisRows = 3;

std::shared_ptr<Texture2D> ButtonControls;
std::shared_ptr<Texture2D> ShoulderButtonControls;
std::shared_ptr<Texture2D> PS4TouchPad;
std::shared_ptr<Texture2D> AxisControls;

// With no active pad the glyphs are those of the Xbox scheme.
ControlScheme ActiveScheme() {
    const ControllerDevice* device = ControllerActionManager::Instance->ActiveController();
    return device != nullptr ? device->Controls : ControlScheme::CONTROLS_ABXY_XBOX;
}

int Row(int overloadedControlType) {
    return overloadedControlType != -1 ? overloadedControlType : static_cast<int>(ActiveScheme());
}

// Cells lie 30 apart but are 28 wide: column 3, row 2 starts at 90, 60.
Rectangle ButtonCell(int column, int row) {
    return {column * 30, row * 30, 28, 28};
}

} // namespace

void LoadContent(ContentManager& content) {
    ButtonControls = content.Load<Texture2D>("Images/UI/ControllerButtons");
    ShoulderButtonControls = content.Load<Texture2D>("Images/UI/ControllerShoulderButtons");
    PS4TouchPad = content.Load<Texture2D>("Images/UI/PS4_Pad");
    AxisControls = content.Load<Texture2D>("Images/UI/ControllerDpadsSticks");
}

Texture2D* GetButtonTexureInformation(LinkedControlType controlType, Rectangle& srcRegion, int overloadedControlType) {
    using enum LinkedControlType;
    if (controlType == LeftStick || controlType == RightStick) {
        return GetAxisTexureInformation(controlType == LeftStick ? AxisControl::LSClick : AxisControl::RSClick,
                                        srcRegion, overloadedControlType);
    }
    // The offset from `LB` becomes a `ShoulderButtonControl`, so both enums must list these
    // controls in the same order.
    if (controlType >= LB) {
        return GetShoulderButtonTexureInformation(
            static_cast<ShoulderButtonControl>(static_cast<int>(controlType) - static_cast<int>(LB)), srcRegion,
            overloadedControlType);
    }
    if (ActiveScheme() == ControlScheme::CONTROLS_SWITCH && controlType >= Action3) {
        controlType = controlType == Action3 ? Action4 : Action3;
    }
    srcRegion = ButtonCell(static_cast<int>(controlType), Row(overloadedControlType));
    return ButtonControls.get();
}

Texture2D* GetShoulderButtonTexureInformation(ShoulderButtonControl controlType, Rectangle& srcRegion,
                                              int overloadedControlType) {
    if (controlType == ShoulderButtonControl::View && QelPlatform::IsCurrentPlatform(QelPlatformType::PS4)) {
        srcRegion = ButtonCell(0, 0);
        return PS4TouchPad.get();
    }
    const bool swapped = ControllerDevice::SwapBumpersTriggers() && controlType <= ShoulderButtonControl::RT;
    // Flipping bit 2 trades `LB` (0) with `LT` (2) and `RB` (1) with `RT` (3). `View` and
    // `Options` stay out of it, as 4 would become 6.
    srcRegion = ButtonCell(static_cast<int>(controlType) ^ (swapped ? 2 : 0), Row(overloadedControlType));
    return ShoulderButtonControls.get();
}

Texture2D* GetAxisTexureInformation(AxisControl controlType, Rectangle& srcRegion, int overloadedControlType) {
    const int index = static_cast<int>(controlType);
    const int firstRow = Row(overloadedControlType) == static_cast<int>(ControlScheme::CONTROLS_STADIA) ? kAxisRows : 0;
    // `RSLeft` is 13, which gives column 1, row 2 and the corner 28, 56. For Stadia the row is 5
    // and the corner 28, 140.
    srcRegion = {index % kAxisColumns * 28, (firstRow + index / kAxisColumns) * 28, 26, 26};
    return AxisControls.get();
}

} // namespace sod::GUIControllerInputButton
