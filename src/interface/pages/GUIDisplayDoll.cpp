/*
 * Tells the shared outfit page what is particular to a mannequin: its grids, its navigator, its
 * labels and what its slots take. Columns lays four grids over one numbering, armour in slots 0 to
 * 2 and accessories in 3 to 7, with the dye grids repeating the same numbers. The accessory rules
 * look the stand up through FindStand on each call, and refuse when there is none.
 */
#include "interface/pages/GUIDisplayDoll.h"

#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/DisplayDoll_Layout.h"
#include "interface/navigation/pages/GUIControllerDisplayDoll.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

namespace Context = ItemSlot::Context;

enum Piece { kHead, kBody, kLegs, kFirstAccessory, kSlots = 8 };

constexpr int kDyeFrame = 1;
constexpr int kAccessoryFrame = 11;
constexpr int kArmourFrameStep = 6;

} // namespace

bool GUIDisplayDoll::Shows(const OutfitStand& stand) const {
    return dynamic_cast<const TEDisplayDoll*>(&stand) != nullptr;
}

GUIControllerOutfit* GUIDisplayDoll::Navigator() const {
    return Page::Navigators().DisplayDoll();
}

OutfitPage::Kind GUIDisplayDoll::Traits() const {
    DisplayDoll_Layout& layout = DisplayDoll_Layout::Instance();
    return {PageCategory::DisplayDoll, TileID::DisplayDoll, MessageID::TEDisplayDollItemSync, layout.Title,
            layout.RemoveButton};
}

List<OutfitPage::Column> GUIDisplayDoll::Columns() const {
    DisplayDoll_Layout& layout = DisplayDoll_Layout::Instance();
    const auto armour = [&](ItemGrid_Layout& grid, int context, bool dyes, int frame, int frameStep) {
        return Column{grid, context, dyes, kHead, layout.AmourScale, layout.ArmourHighlightScale, frame, frameStep};
    };
    const auto accessories = [&](ItemGrid_Layout& grid, int context, bool dyes, int frame) {
        return Column{grid,  context, dyes, kFirstAccessory, layout.AccessoryScale, layout.AccessoryHighlightScale,
                      frame, 0};
    };
    return {armour(layout.Armor, Context::DisplayDollArmor, false, 0, kArmourFrameStep),
            armour(layout.ArmourDye, Context::DisplayDollDye, true, kDyeFrame, 0),
            accessories(layout.Accessory, Context::DisplayDollAccessory, false, kAccessoryFrame),
            accessories(layout.AccessoryDye, Context::DisplayDollDye, true, kDyeFrame)};
}

bool GUIDisplayDoll::CanBeEquiped(const Item& item) {
    return item.headSlot >= 0 || item.bodySlot >= 0 || item.legSlot >= 0 || item.accessory;
}

bool GUIDisplayDoll::CanBeStored(int context, const Item& item, int slot) const {
    switch (context) {
    case Context::DisplayDollDye:
        // A dye must be a single item, so a stack of two is refused.
        return item.dye > 0 && item.stack == 1;
    case Context::DisplayDollAccessory: {
        const OutfitStand* doll = FindStand();
        // The candidate is weighed against what the doll already wears; a true AccCheck refuses
        // it.
        return item.accessory && doll != nullptr && !ItemSlot::AccCheck(doll->_items, item, slot);
    }
    case Context::DisplayDollArmor:
        return (slot == kHead && item.headSlot >= 0) || (slot == kBody && item.bodySlot >= 0) ||
               (slot == kLegs && item.legSlot >= 0);
    default:
        return false;
    }
}

int GUIDisplayDoll::CanBeEquipedAccessory(const Item& item) const {
    const OutfitStand* doll = FindStand();
    if (doll == nullptr) {
        return -1;
    }

    int target = kFirstAccessory;
    // Counting down leaves the lowest empty slot: with 4 and 6 free, target becomes 6 and then 4.
    // With none free it stays at 3, so a full doll still yields a slot.
    for (int slot = kSlots - 1; slot >= kFirstAccessory; slot--) {
        target = doll->_items[slot].IsAir() ? slot : target;
    }
    // Wings take the place of wings already worn, even when another slot is empty. Wings found
    // below slot 3 give slot 7 instead.
    if (item.wingSlot > 0) {
        for (int slot = 0; slot < kSlots; slot++) {
            if (doll->_items[slot].wingSlot >= 1) {
                target = slot >= kFirstAccessory ? slot : kSlots - 1;
            }
        }
    }
    // Runs last so that a copy of the same item outranks both choices above; among several copies
    // the highest slot wins.
    for (int slot = 0; slot < kSlots; slot++) {
        target = item.IsTheSameAs(doll->_items[slot]) ? slot : target;
    }
    return target;
}

} // namespace sod
