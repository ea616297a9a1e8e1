/*
 * Looks up the picture for a controller button or a stick or pad direction. Each lookup returns a
 * texture and takes srcRegion by non-const reference to report which part to draw.
 */
#pragma once

#include "input/controller/LinkedControlType.h"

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

Texture2D* GetButtonTexureInformation(LinkedControlType controlType, Rectangle& srcRegion);
Texture2D* GetAxisTexureInformation(AxisControl controlType, Rectangle& srcRegion);

void LoadContent(ContentManager& content);

} // namespace GUIControllerInputButton

} // namespace sod
