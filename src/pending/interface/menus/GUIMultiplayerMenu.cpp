/*
 * Draw makes one Pending() call and reads no field of the menu.
 */
#include "interface/menus/GUIMultiplayerMenu.h"

namespace sod {

void GUIMultiplayerMenu::Draw() {
    Pending();
}

} // namespace sod
