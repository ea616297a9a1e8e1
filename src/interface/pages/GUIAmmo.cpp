/*
 * Supplies PouchSlots with what is particular to the ammo slots: which items they accept, which
 * layout they use and which navigator serves them.
 */
#include "interface/pages/GUIAmmo.h"

#include "content/ids/ItemID.h"
#include "content/localization/TextNumbers.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Ammo_Layout.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/pages/PageContext.h"

namespace sod {

using namespace Page;

GUIAmmo::GUIAmmo() : PouchSlots(kFirstAmmoSlot, ItemSlot::Context::InventoryAmmo, InterfaceText::Ammo) {}

bool GUIAmmo::CanBeStored(const Item& item) const {
    // Bait is accepted as well, notAmmo overrules both values, and wire gets in regardless of
    // them.
    return ((item.ammo > 0 || item.bait > 0) && !item.notAmmo) || item.type == ItemID::Wire;
}

PouchSlots::Look GUIAmmo::CurrentLook() const {
    const bool collapsed = CoinsCollapsed();
    const Ammo_Layout& layout = Ammo_Layout::Instance();
    return LookOf(layout, collapsed ? layout.AmmoGrid_Collapsed : layout.AmmoGrid, collapsed);
}

GUIControllerItem* GUIAmmo::NavigatorAt(int index) const {
    GUIControllerAmmo* navigator = Navigators().Ammo();
    // One navigator serves all the slots, so it is aimed at the row before it is returned.
    navigator->itemRow = index;
    return navigator;
}

} // namespace sod
