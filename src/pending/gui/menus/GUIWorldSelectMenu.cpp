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

} // namespace sod
