/*
 * Draws the quit confirmation through a single Pending() call.
 */
#include "gui/menus/GUIQuitConfirm.h"

namespace sod {

void GUIQuitConfirm::Draw() {
    Pending();
}

} // namespace sod
