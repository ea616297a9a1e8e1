/*
 * Draws the controller disconnected screen through a single Pending() call.
 */
#include "gui/menus/GUIControllerDisconnected.h"

namespace sod {

void GUIControllerDisconnected::Draw() {
    Pending();
}

} // namespace sod
