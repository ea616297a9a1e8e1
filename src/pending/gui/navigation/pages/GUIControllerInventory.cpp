/*
 * Returns null when navigating into coins and ammo, whatever index is given.
 */
#include "gui/navigation/pages/GUIControllerInventory.h"

namespace sod {

GUIControllerItem* GUIControllerInventory::NavigateIntoCoinsAmmo(int) {
    Pending();
    return {};
}

void GUIControllerInventory::NavigateToItem(int) {
    Pending();
}

} // namespace sod
