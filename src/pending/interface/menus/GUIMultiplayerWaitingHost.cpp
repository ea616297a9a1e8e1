/*
 * Draw runs Pending() and returns; it starts and ends no waiting itself.
 */
#include "interface/menus/GUIMultiplayerWaitingHost.h"

namespace sod {

void GUIMultiplayerWaitingHost::Draw() {
    Pending();
}

} // namespace sod
