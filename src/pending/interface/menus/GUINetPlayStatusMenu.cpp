/*
 * Draw is a single Pending() call that consults no network state here.
 */
#include "interface/menus/GUINetPlayStatusMenu.h"

namespace sod {

void GUINetPlayStatusMenu::Draw() {
    Pending();
}

} // namespace sod
