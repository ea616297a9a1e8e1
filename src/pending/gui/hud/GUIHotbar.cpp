/*
 * Reports every point as outside the hotbar; drawing calls Pending().
 */
#include "gui/hud/GUIHotbar.h"

namespace sod {

bool GUIHotbar::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIHotbar::Draw() {
    Pending();
}

} // namespace sod
