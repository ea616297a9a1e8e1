/*
 * Drawing comes down to one Pending() call; no password is read here.
 */
#include "interface/menus/GUIMultiplayerServerPassword.h"

namespace sod {

void GUIMultiplayerServerPassword::Draw() {
    Pending();
}

} // namespace sod
