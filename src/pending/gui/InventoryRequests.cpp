#include "gui/InventoryRequests.h"

namespace sod::GUI {

void RefreshCraftingGrid() {
    Pending();
}

bool IsMouseItemHoldDrag() {
    Pending();
    return false;
}

bool WasStackSplit() {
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
