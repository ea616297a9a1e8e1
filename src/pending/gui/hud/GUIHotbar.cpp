#include "gui/hud/GUIHotbar.h"

namespace sod {

bool GUIHotbar::IsOver(Vector2) {
    Pending();
    return {};
}

} // namespace sod
