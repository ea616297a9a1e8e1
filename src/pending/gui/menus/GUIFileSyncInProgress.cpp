/*
 * Draws the file sync screen through a single Pending() call.
 */
#include "gui/menus/GUIFileSyncInProgress.h"

namespace sod {

void GUIFileSyncInProgress::Draw() {
    Pending();
}

} // namespace sod
