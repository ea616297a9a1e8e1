/*
 * Draws the multiplayer host screen through a single Pending() call.
 */
#include "interface/menus/GUIMultiplayerHost.h"

namespace sod {

void GUIMultiplayerHost::Draw() {
    Pending();
}

} // namespace sod
