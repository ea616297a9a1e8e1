/*
 * Decides which items a weapon rack takes, and breaks the rack when a cell or the wall behind it
 * is gone.
 */
#include "game/world/tileentities/TEWeaponsRack.h"

#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "game/world/objects/HeldItems.h"
#include "game/world/tileentities/Furniture.h"

namespace sod {

bool TEWeaponsRack::FitsWeaponFrame(const Item& item) {
    // Fishing poles and the listed items get in here, since they might fail the damage test below.
    if (!item.IsAir() && (item.fishingPole > 0 || ItemID::Sets::CanBePlacedOnWeaponRacks[item.type])) {
        return true;
    }
    return item.damage > 0 && item.useStyle != ItemUseStyleID::None && item.stack > 0;
}

void TEWeaponsRack::Framing_CheckTile(int callX, int callY) {
    const WorldGen::Footprint rack = Furniture::Around(kObject, callX, callY);
    if (WorldGen::destroyObject || (Furniture::HasAllCells(rack) && rack.IsWalled())) {
        return;
    }

    // The item drops first, while its entity still exists.
    WorldGen::DropHeldItem<TEWeaponsRack>(rack.left, rack.top, rack.type);
    Furniture::Break(rack, ItemID::WeaponRack);
    Kill(rack.left, rack.top);
}

} // namespace sod
