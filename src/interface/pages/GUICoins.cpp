/*
 * Gives the shared pouch page what is particular to coins: the first slot, the items that fit, the
 * layout and the navigator.
 */
#include "interface/pages/GUICoins.h"

#include "content/localization/TextNumbers.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Coins_Layout.h"
#include "interface/navigation/pages/GUIControllerCoins.h"
#include "interface/pages/PageContext.h"

namespace sod {

using namespace Page;

GUICoins::GUICoins() : PouchSlots(kFirstCoinSlot, ItemSlot::Context::InventoryCoin, InterfaceText::Coins) {}

bool GUICoins::CanBeStored(const Item& item) const {
    return item.IsACoin();
}

PouchSlots::Look GUICoins::CurrentLook() const {
    const bool collapsed = CoinsCollapsed();
    const Coins_Layout& layout = Coins_Layout::Instance();
    return LookOf(layout, collapsed ? layout.CoinGrid_Collapsed : layout.CoinGrid, collapsed);
}

// Moves the one shared navigator to the row before returning it, so a pointer from an earlier call
// now stands for the new row.
GUIControllerItem* GUICoins::NavigatorAt(int index) const {
    GUIControllerCoins* navigator = Navigators().Coins();
    navigator->itemRow = index;
    return navigator;
}

} // namespace sod
