#pragma once

// Tidying the inventory and the open container. Favourites keep their slots, except as coins or ammunition.

namespace sod {

class Item;

namespace ItemSorting {

/// Decides which item types each layer may take.
void SetupWhiteLists();
/// Orders the layers, the weapons' by what the local player is best at.
void SetupSortingPriorities();

/// Waits for what a server is just putting into chests.
void SortInventory();
void SortInventoryIfDue();
void SortChest();

/// Merges stacks and packs the items into the lowest slots, layer by layer.
void Sort(std::span<Item> inv, bool fromChest, std::span<const int> ignoreSlots = {});

/// Changes coins up and moves them to the coin slots.
void SortCoins();
void SortAmmo();
void ClearAmmoSlotSpaces();
void FillAmmoFromInventory();

/// Tops an item up from the slots in [loopStartIndex, loopEndIndex).
void RefillItemStack(std::span<Item> inv, Item& itemToRefill, int loopStartIndex, int loopEndIndex);
void TrySlidingUp(std::span<Item> inv, int slot, int minimumIndex);

} // namespace ItemSorting
} // namespace sod
