#include "gui/menus/GUISettingsOverlay.h"

namespace sod {

void GUISettingsOverlay::Init() {
    Pending();
}

void GUISettingsOverlay::Shutdown() {
    Pending();
}

} // namespace sod
