/*
 * Draws the world name menu through a single Pending() call.
 */
#include "gui/menus/GUIWorldNameMenu.h"

namespace sod {

void GUIWorldNameMenu::Draw() {
    Pending();
}

} // namespace sod
