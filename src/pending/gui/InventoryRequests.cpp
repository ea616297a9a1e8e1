/*
 * Reports no item being dragged, and leaves pending purchases and the navigator position as they
 * were.
 */
#include "gui/InventoryRequests.h"

namespace sod::GUI {

bool IsMouseItemHoldDrag() {
    Pending();
    return false;
}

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
