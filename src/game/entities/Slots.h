// The ranges of a player's inventory, and what every transfer between two slots has in common.
#pragma once

#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"

namespace sod {

inline constexpr int kHotbarSlots = 10;
inline constexpr int kFirstCoinSlot = Main::InventoryCoinSlotsStart;
inline constexpr int kFirstAmmoSlot = Main::InventoryAmmoSlotsStart;
/// Mirrors the item on the cursor.
inline constexpr int kCursorSlot = Main::InventorySlotsTotal;

/// The inventory without the cursor's slot.
inline std::span<Item> CarriedItems(Player& player) {
    return std::span(player.inventory).first(kCursorSlot);
}

inline std::span<const Item> CarriedItems(const Player& player) {
    return std::span(player.inventory).first(kCursorSlot);
}

inline int RoomIn(const Item& slot) {
    return slot.maxStack - slot.stack;
}

/// The slot holds a stack of the item's kind that is not full.
inline bool CanStackOnto(const Item& slot, const Item& item) {
    return slot.type > ItemID::None && slot.IsTheSameAs(item) && RoomIn(slot) > 0;
}

/// Moves what fits between two stacks of one kind and returns how many. A source that runs out becomes air.
inline int MoveStack(Item& source, Item& target) {
    const int moved = Clamp(source.stack, 0, Max(0, RoomIn(target)));
    target.stack += moved;
    source.stack -= moved;
    if (source.stack <= 0) {
        source = {};
    }
    return moved;
}

inline Item MakeItem(int type, int stack = 1) {
    Item item;
    item.SetDefaults(type);
    item.stack = stack;
    return item;
}

/// In copper.
constexpr int CoinValue(int coinType) {
    return Array{Item::copper, Item::silver, Item::gold, Item::platinum}[coinType - ItemID::CopperCoin];
}

} // namespace sod
