/*
 * Draws the missing world backup screen through one Pending() call.
 */
#include "gui/menus/GUIWorldNoBackup.h"

namespace sod {

void GUIWorldNoBackup::Draw() {
    Pending();
}

} // namespace sod
