/*
 * Picks the equipment page that suits an item and leaves -1 in Main::EquipPage for air or an item
 * that suits none. Misc equipment is tested first; dye counts only while the dye page is selected.
 */
#include "unwired/interface/itemslot/SelectEquipPage.h"

#include "game/entities/Item.h"
#include "game/state/InterfaceState.h"
#include "interface/itemslot/SlotRules.h"

namespace sod::ItemSlot {

void SelectEquipPage(const Item& item) {
    Main::EquipPage = -1;
    if (item.IsAir()) {
        return;
    }

    if (IsMiscEquipment(item)) {
        Main::EquipPage = kMiscPage;
    } else if ((item.dye > 0 && Main::EquipPageSelected == kDyePage) || IsArmor(item) || item.accessory) {
        Main::EquipPage = kArmorPage;
    }
}

} // namespace sod::ItemSlot
