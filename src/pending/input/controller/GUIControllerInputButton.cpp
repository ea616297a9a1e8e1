/*
 * Returns null textures for buttons and axes and leaves the Rectangle outputs unchanged, so
 * callers must check the pointer first.
 */
#include "input/controller/GUIControllerInputButton.h"

namespace sod {

Texture2D* GUIControllerInputButton::GetButtonTexureInformation(LinkedControlType, Rectangle&) {
    Pending();
    return {};
}

Texture2D* GUIControllerInputButton::GetAxisTexureInformation(AxisControl, Rectangle&) {
    Pending();
    return {};
}

void GUIControllerInputButton::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod
