/*
 * Draw passes control to Pending() and returns, leaving the object's fields alone.
 */
#include "interface/menus/GUIMultiplayerServerRequestedPassword.h"

namespace sod {

void GUIMultiplayerServerRequestedPassword::Draw() {
    Pending();
}

} // namespace sod
