/*
 * Reports itself as not visible; both draw methods only call Pending().
 */
#include "gui/hud/GUIReturnToTouch.h"

namespace sod {

bool GUIReturnToTouch::Visible() const {
    Pending();
    return {};
}

void GUIReturnToTouch::Draw() {
    Pending();
}

void GUIReturnToTouch::DrawHUD() {
    Pending();
}

} // namespace sod
