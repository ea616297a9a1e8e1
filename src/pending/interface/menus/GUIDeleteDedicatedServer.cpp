/*
 * Draws the dedicated server deletion screen through one Pending() call.
 */
#include "interface/menus/GUIDeleteDedicatedServer.h"

namespace sod {

void GUIDeleteDedicatedServer::Draw() {
    Pending();
}

} // namespace sod
