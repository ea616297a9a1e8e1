/*
 * Loads and draws the world creation menu, ignoring the content manager.
 */
#include "gui/menus/GUIWorldCreateMenu.h"

namespace sod {

void GUIWorldCreateMenu::LoadContent(ContentManager&) {
    Pending();
}

void GUIWorldCreateMenu::Draw() {
    Pending();
}

} // namespace sod
