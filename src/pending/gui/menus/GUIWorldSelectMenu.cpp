/*
 * Handles the world selection menu; sorting changes no order, and SelectAndHighlight does not read
 * or keep the world data reference.
 */
#include "gui/menus/GUIWorldSelectMenu.h"

namespace sod {

void GUIWorldSelectMenu::LoadContent(ContentManager&) {
    Pending();
}

void GUIWorldSelectMenu::SortWorlds() {
    Pending();
}

void GUIWorldSelectMenu::CreateNewWorld() {
    Pending();
}

void GUIWorldSelectMenu::Draw() {
    Pending();
}

void GUIWorldSelectMenu::SelectAndHighlight(const WorldFileData&) {
    Pending();
}

} // namespace sod
