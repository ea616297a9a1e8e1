#include "game/player/inventory/InventoryRequests.h"

namespace sod::GUI {

void PurchasePendingItems() {
    Pending();
}

void CancelPendingItems() {
    Pending();
}

void ForgetNavigatorPosition() {
    Pending();
}

} // namespace sod::GUI
