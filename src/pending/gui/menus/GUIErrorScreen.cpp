/*
 * Draws the error screen through a single Pending() call.
 */
#include "gui/menus/GUIErrorScreen.h"

namespace sod {

void GUIErrorScreen::Draw() {
    Pending();
}

} // namespace sod
