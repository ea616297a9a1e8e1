/*
 * Draw only calls Pending(), so no port value is read or changed.
 */
#include "interface/menus/GUIMultiplayerServerPort.h"

namespace sod {

void GUIMultiplayerServerPort::Draw() {
    Pending();
}

} // namespace sod
