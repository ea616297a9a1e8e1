/*
 * Chooses between full size and 0.65 from an item's specimen: only reusable, wielded items that
 * place nothing are drawn in full.
 */
#include "game/items/ItemSize.h"

#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"
#include "game/entities/Item.h"
#include "game/items/ContentSamples.h"

namespace sod {

float GetSizeOutsideSlot(int type) {
    // Of what fills its slot, and would hide whoever carries it.
    constexpr float kCarriedSize = 0.65f;
    const Item& item = ContentSamples::ItemsByType[type];
    // Tile ids start at 0, whereas a wall of 0 means none, hence the different comparisons.
    const bool canBePlaced = item.createTile >= 0 || item.createWall > 0;
    const bool isOnlyShown = item.damage <= 0 && (item.useStyle == ItemUseStyleID::HoldUp || item.buffType > 0 ||
                                                  item.mountType != MountID::None);
    const bool isWielded = (item.useStyle != 0 || item.holdStyle != 0) && !item.consumable && !isOnlyShown;
    return isWielded && !canBePlaced ? 1 : kCarriedSize;
}

} // namespace sod
