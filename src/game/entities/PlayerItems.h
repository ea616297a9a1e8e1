#pragma once

#include "game/entities/Chest.h"

namespace sod {

class Player;

/// One of a character's three sets of equipment. The worn one lives in the player; its record holds placeholders.
struct EquipmentLoadout {
    Array<Item, 20> Armor{};
    Array<Item, 10> Dye{};
    Array<bool, 10> Hide{};

    void Serialize(BinaryWriter& writer) const;
    void Deserialize(BinaryReader& reader, int gameVersion);
    /// Exchanges the contents with what the player wears.
    void Swap(Player& player);
    void TryDroppingItems(Player& player, const IEntitySource& source);
    void FixLoadedData();
};

/// What a player carries, wears and stores. `Player` refers to each of these under the same name, so that only those
/// who look at the items need to know what an item is.
struct PlayerItems {
    /// 0-9 hotbar, 10-49 bag, 50-53 coins, 54-57 ammunition, 58 a copy of the item on the cursor.
    Array<Item, 59> inventory{};
    /// 0-2 armour, 3-9 accessories, 10-19 the same again as vanity.
    Array<Item, 20> armor{};
    Array<Item, 10> dye{};
    /// Pet, light pet, minecart, mount and hook.
    Array<Item, 5> miscEquips{};
    Array<Item, 5> miscDyes{};
    // Piggy bank, safe, defender's forge and void vault: the containers -2 to -5.
    Chest bank{true};
    Chest bank2{true};
    Chest bank3{true};
    Chest bank4{true};
    /// The cursor, research, guide and reforge slots on their way to or from the file.
    Array<Item, 4> _temporaryItemSlots{};
    Array<EquipmentLoadout, 3> Loadouts{};
    Item trashItem;
    /// What the player was last drawn with in hand.
    Item lastVisualizedSelectedItem;
};

} // namespace sod
