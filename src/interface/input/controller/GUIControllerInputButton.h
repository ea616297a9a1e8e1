#pragma once

#include "interface/input/controller/LinkedControlType.h"

namespace sod {

class ContentManager;

class Texture2D;

namespace GUIControllerInputButton {

using sod::LinkedControlType;
enum class AxisControl {
    DPad,
    DPadLeft,
    DPadRight,
    DPadUp,
    DPadDown,
    DPadDummy,
    LS,
    LSLeft,
    LSRight,
    LSUp,
    LSDown,
    LSClick,
    RS,
    RSLeft,
    RSRight,
    RSUp,
    RSDown,
    RSClick
};

enum class ShoulderButtonControl { LB, RB, LT, RT, View, Options };

// A glyph's sheet and cell, as printed on the active pad or on one of the given `ControlScheme`.
Texture2D* GetButtonTexureInformation(LinkedControlType controlType, Rectangle& srcRegion,
                                      int overloadedControlType = -1);
Texture2D* GetShoulderButtonTexureInformation(ShoulderButtonControl controlType, Rectangle& srcRegion,
                                              int overloadedControlType = -1);
Texture2D* GetAxisTexureInformation(AxisControl controlType, Rectangle& srcRegion, int overloadedControlType = -1);

void LoadContent(ContentManager& content);

} // namespace GUIControllerInputButton

} // namespace sod
