/*
 * Draw hands straight to Pending() and touches no menu state itself.
 */
#include "interface/menus/GUIMultiplayerServerIP.h"

namespace sod {

void GUIMultiplayerServerIP::Draw() {
    Pending();
}

} // namespace sod
