/*
 * Draws the world deletion screen through a single Pending() call.
 */
#include "gui/menus/GUIDeleteWorld.h"

namespace sod {

void GUIDeleteWorld::Draw() {
    Pending();
}

} // namespace sod
