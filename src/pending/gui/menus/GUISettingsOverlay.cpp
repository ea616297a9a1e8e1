#include "gui/menus/GUISettingsOverlay.h"

namespace sod {

void GUISettingsOverlay::Init() {
    Pending();
}

} // namespace sod
