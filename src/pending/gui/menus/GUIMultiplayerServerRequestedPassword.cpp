/*
 * Draws the server password request through a single Pending() call.
 */
#include "gui/menus/GUIMultiplayerServerRequestedPassword.h"

namespace sod {

void GUIMultiplayerServerRequestedPassword::Draw() {
    Pending();
}

} // namespace sod
