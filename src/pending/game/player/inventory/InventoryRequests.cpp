/*
 * Handles a request to forget the navigator position with one Pending() call, changing no
 * inventory state itself.
 */
#include "game/player/inventory/InventoryRequests.h"

namespace sod::GUI {

void ForgetNavigatorPosition() {
    Pending();
}

} // namespace sod::GUI
