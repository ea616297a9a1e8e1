/*
 * Loads and draws the player creation menu, ignoring the content manager.
 */
#include "gui/menus/GUIPlayerCreateMenu.h"

namespace sod {

void GUIPlayerCreateMenu::LoadContent(ContentManager&) {
    Pending();
}

void GUIPlayerCreateMenu::Draw() {
    Pending();
}

} // namespace sod
