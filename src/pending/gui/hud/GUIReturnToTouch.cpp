#include "gui/hud/GUIReturnToTouch.h"

namespace sod {

bool GUIReturnToTouch::Visible() const {
    Pending();
    return {};
}

void GUIReturnToTouch::Draw() {
    Pending();
}

} // namespace sod
