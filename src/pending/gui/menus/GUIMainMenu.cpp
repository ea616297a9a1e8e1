/*
 * Draws the main menu through a single Pending() call.
 */
#include "gui/menus/GUIMainMenu.h"

namespace sod {

void GUIMainMenu::Draw() {
    Pending();
}

} // namespace sod
