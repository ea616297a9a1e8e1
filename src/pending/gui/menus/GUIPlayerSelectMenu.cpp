/*
 * Loads, sorts and draws the player selection menu; SortPlayers changes no order itself.
 */
#include "gui/menus/GUIPlayerSelectMenu.h"

namespace sod {

void GUIPlayerSelectMenu::LoadContent(ContentManager&) {
    Pending();
}

void GUIPlayerSelectMenu::SortPlayers() {
    Pending();
}

void GUIPlayerSelectMenu::Draw() {
    Pending();
}

} // namespace sod
