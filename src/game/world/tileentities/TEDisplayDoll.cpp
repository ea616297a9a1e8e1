/*
 * Keeps armour and accessories on a mannequin tile, from the player's click to the drop when the
 * tile breaks. The click, framing and breakability methods first turn the cell they are given into
 * the object's top left corner, because the entity is looked up by that cell. Fitting goes from
 * TryFitting to the choice of a slot and then to Wear. The turn in accessoryTargetSlot is shared
 * by all dolls, and a click on a doll sets it back to the start.
 */
#include "game/world/tileentities/TEDisplayDoll.h"

#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/SlotRequests.h"
#include "game/world/tileentities/Furniture.h"

namespace sod {
namespace {

namespace Context = ItemSlot::Context;

// Indices into _items. FirstAccessory is 3 and SlotCount 8, so the accessories fill slots 3 to 7.
enum Slot { Head, Body, Legs, FirstAccessory, SlotCount = 8 };

/// The accessory that makes way when none of their slots is free.
int accessoryTargetSlot = FirstAccessory;

// Legs are tested before body and body before head, so an item with both a leg and a body slot
// goes to Legs. -1 means that it is no armour.
int ArmourSlotOf(const Item& item) {
    return item.legSlot > 0 ? Legs : item.bodySlot > 0 ? Body : item.headSlot > 0 ? Head : -1;
}

} // namespace

bool TEDisplayDoll::IsWoman(int styleColumn) {
    return styleColumn / 2 == 1;
}

TEDisplayDoll::TEDisplayDoll()
    : TileEntityKind(Rules{SlotCount, FitsDisplayDoll, Context::DisplayDollArmor, Context::DisplayDollDye,
                           MessageID::TEDisplayDollItemSync}) {}

bool TEDisplayDoll::FitsDisplayDoll(const Item& item) {
    return item.maxStack <= 1 && (ArmourSlotOf(item) != -1 || item.accessory);
}

void TEDisplayDoll::OnPlayerInteraction(Player& player, int clickX, int clickY) {
    const WorldGen::Footprint doll = Furniture::Around(kObject, clickX, clickY);
    if (const int id = Find(doll.left, doll.top); id != -1) {
        accessoryTargetSlot = FirstAccessory;
        BasicOpenCloseInteraction(player, doll.left, doll.top + 1, id);
    }
}

void TEDisplayDoll::Framing_CheckTile(int callX, int callY) {
    const WorldGen::Footprint doll = Furniture::Around(kObject, callX, callY);
    if (!Furniture::HasFallen(doll)) {
        return;
    }
    // The outfit has to drop before Kill, while the entity that holds it can still be found.
    if (const TEDisplayDoll* entity = At(doll.left, doll.top)) {
        entity->DropOutfit(kObject);
    }
    Kill(doll.left, doll.top);
    Furniture::Break(doll, IsWoman(doll.StyleColumn()) ? ItemID::Womannquin : ItemID::Mannequin);
}

bool TEDisplayDoll::IsBreakable(int clickX, int clickY) {
    const WorldGen::Footprint doll = Furniture::Around(kObject, clickX, clickY);
    const TEDisplayDoll* entity = At(doll.left, doll.top);
    return entity == nullptr || !entity->ContainsItems();
}

/// The slot of the accessory that it may not be worn with, else a free one, else each in turn. -1 for none.
int TEDisplayDoll::PickAccessorySlot(const Item& item) const {
    int target = accessoryTargetSlot;
    // Moves the turn on, and from 7 back to 3. On a full doll with the turn at 6, this item gets 6
    // and the next one 7.
    accessoryTargetSlot = target + 1 < SlotCount ? target + 1 : FirstAccessory;
    for (int slot = FirstAccessory; slot < SlotCount; slot++) {
        if (_items[slot].IsAir()) {
            // A free slot wins and becomes the turn, so once the doll is full, the accessory that
            // went in last makes way first.
            target = accessoryTargetSlot = slot;
            break;
        }
    }

    const bool clashes = ItemSlot::AccCheck(_items, item, -1);
    for (int slot = FirstAccessory; slot < SlotCount; slot++) {
        const bool same = _items[slot].type == item.type;
        if (clashes && (same || !ItemSlot::AccCheck(_items, item, slot))) {
            return slot;
        }
        target = same ? slot : target;
    }
    // A clash that giving up one slot does not settle ends with -1, and TryFitting then leaves the
    // item alone.
    return clashes ? -1 : target;
}

bool TEDisplayDoll::TryFitting(std::span<Item> inv, int, int slot, bool justCheck) {
    Item& item = inv[slot];
    if (justCheck) {
        return item.accessory || ArmourSlotOf(item) != -1;
    }
    const int target = item.accessory ? PickAccessorySlot(item) : ArmourSlotOf(item);
    if (target != -1) {
        Wear(item, target);
    }
    return target != -1;
}

void TEDisplayDoll::DrawInner(Player& player, SpriteBatch& spriteBatch) {
    Main::inventoryScale() = 0.72f;
    DrawSlotPairSet(player, spriteBatch, FirstAccessory, Head, 0, 0.5f, Context::DisplayDollArmor);
    // The five accessories are read from slot 3 on and begin three columns along, just past the
    // armour.
    DrawSlotPairSet(player, spriteBatch, SlotCount - FirstAccessory, FirstAccessory, 3, 0.5f,
                    Context::DisplayDollAccessory);
}

void TEDisplayDoll::SetInventoryFromMannequin(int headFrame, int shirtFrame, int legFrame) {
    const auto dress = [this](Slot slot, int frame, const auto& itemByLook) {
        // A frame of 1234 gives look 12. A look beyond the table leaves the slot as it was.
        if (const int look = frame / 100; look >= 0 && look < itemByLook.Count()) {
            _items[slot].SetDefaults(itemByLook[look]);
        }
    };
    dress(Head, headFrame, Item::headType);
    dress(Body, shirtFrame, Item::bodyType);
    dress(Legs, legFrame, Item::legType);
}

} // namespace sod
