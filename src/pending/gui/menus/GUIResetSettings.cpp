/*
 * Draws the reset settings screen through a single Pending() call.
 */
#include "gui/menus/GUIResetSettings.h"

namespace sod {

void GUIResetSettings::Draw() {
    Pending();
}

} // namespace sod
