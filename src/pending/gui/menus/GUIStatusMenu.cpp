/*
 * Draws the status menu through a single Pending() call.
 */
#include "gui/menus/GUIStatusMenu.h"

namespace sod {

void GUIStatusMenu::Draw() {
    Pending();
}

} // namespace sod
