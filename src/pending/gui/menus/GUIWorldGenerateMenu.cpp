/*
 * Draws the world generation menu through a single Pending() call.
 */
#include "gui/menus/GUIWorldGenerateMenu.h"

namespace sod {

void GUIWorldGenerateMenu::Draw() {
    Pending();
}

} // namespace sod
