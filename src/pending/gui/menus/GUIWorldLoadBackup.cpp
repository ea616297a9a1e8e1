/*
 * Draws the world backup loading screen through one Pending() call.
 */
#include "gui/menus/GUIWorldLoadBackup.h"

namespace sod {

void GUIWorldLoadBackup::Draw() {
    Pending();
}

} // namespace sod
