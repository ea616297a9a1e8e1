// What the parts of the HUD all ask of the rest of the interface.
#pragma once

#include "interface/core/GUIInstance.h"

namespace sod {

class ControllerDevice;
class GUIControllerItem;

namespace Hud {

inline GUIInstance& Gui() {
    return *GUIInstance::Active;
}

float FrameSeconds();
/// The primary button or a finger went down this frame.
bool FreshPress();
bool SettingsVisible();
bool KeyboardEnabled();
bool ControllerConnected();
bool GamepadMode();
ControllerDevice* ActiveController();

/// The boss bar, the event panel and the readouts give way to pages, the settings and the touch chat.
bool SideWidgetsHidden();
/// Restarts the batch so that it keeps the order of drawing. Grouped by texture, a label can end up under its panel.
void DrawInOrder();
/// Anchors the layouts to the page group that holds the inventory.
void LoadInventoryAnchor();
/// Ends a temporary automatic choice of tool.
void ClearAutoSelect();
/// Puts the gamepad's cursor on the navigator's selection without giving it the focus, unless something has that.
void PointCursorAt(GUIControllerItem& navigator);
/// Takes the focus from `navigator` if it has it.
void ReleaseFocus(const GUIControllerItem* navigator);

} // namespace Hud
} // namespace sod
