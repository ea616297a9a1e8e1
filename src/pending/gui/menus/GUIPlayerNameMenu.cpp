/*
 * Draws the player name menu through a single Pending() call.
 */
#include "gui/menus/GUIPlayerNameMenu.h"

namespace sod {

void GUIPlayerNameMenu::Draw() {
    Pending();
}

} // namespace sod
