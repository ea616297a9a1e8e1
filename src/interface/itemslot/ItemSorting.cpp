/*
 * Tidies the local player's inventory and the open container. The main pass works on slot numbers:
 * it gathers the slots it may touch, merges stacks, lets each layer in turn claim from what is
 * left, and lays the claimed items back into the lowest of those slots with one hue per group. In
 * the inventory, coins and ammunition are dealt with first, and the main pass then leaves their
 * slots alone. The list of layers is shared state, rebuilt from the player's current damage at
 * every sort.
 */
#include "interface/itemslot/ItemSorting.h"

#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/Limits.h"
#include "game/entities/Chest.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/entities/UnderWay.h"
#include "game/items/Coins.h"
#include "game/items/chests/OpenContainer.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/ItemSortingLayers.h"
#include "interface/itemslot/SlotRules.h"

namespace sod::ItemSorting {
namespace {

List<const ItemSortingLayer*> _layerList;

/// Pours later stacks into earlier ones; a full stack is left as it is.
void MergeStacks(std::span<Item> inv, List<int>& candidates) {
    for (int first = 0; first < candidates.Count(); first++) {
        Item& receiver = inv[candidates[first]];
        // An earlier receiver may already have drained this slot, hence the test for air. A full
        // giver is not broken up to feed another stack.
        for (int later = first + 1; later < candidates.Count() && !receiver.IsAir(); later++) {
            Item& giver = inv[candidates[later]];
            if (giver.type == receiver.type && giver.stack != giver.maxStack) {
                MoveStack(giver, receiver);
            }
        }
    }
    candidates.RemoveAll([&](int slot) { return inv[slot].IsAir(); });
}

int StacksNeeded(const Array<int, 4>& coins) {
    int stacks = Max(0, coins[3] - 1) / Item::CommonMaxStack;
    for (int kind = 0; kind < 3; kind++) {
        // 99 coins of a kind take one stack and 100 take two: (99 - 1) / 99 + 1 = 1, (100 - 1) /
        // 99 + 1 = 2.
        stacks += coins[kind] > 0 ? (coins[kind] - 1) / 99 + 1 : 0;
    }
    return stacks;
}

Item* FreeSlotForCoins(Player& player) {
    const std::span<Item> inv = player.inventory;
    for (const auto slots : {inv.subspan(kFirstCoinSlot, Main::InventoryCoinSlotsCount), inv.first(kFirstCoinSlot)}) {
        if (const auto free = std::ranges::find_if(slots, &Item::IsAir); free != slots.end()) {
            return &*free;
        }
    }
    return nullptr;
}

} // namespace

void SetupSortingPriorities() {
    const Player& player = Main::LocalPlayer();
    List<std::pair<const ItemSortingLayer*, float>> classes{
        {&ItemSortingLayers::WeaponsMelee, player.meleeDamage},
        {&ItemSortingLayers::WeaponsRanged, player.rangedDamage},
        {&ItemSortingLayers::WeaponsMagic, player.magicDamage},
        {&ItemSortingLayers::WeaponsMinions, player.minionDamage},
    };

    // The strongest class first; among equals, the next one round from the last that was chosen.
    _layerList.Clear();
    while (!classes.empty()) {
        const auto strongest = std::ranges::max_element(classes, {}, [](const auto& entry) { return entry.second; });
        // Rotating keeps the circular order of the rest. With melee 1, ranged 1.2, magic 1 and
        // minions 1, ranged is chosen and leaves magic, minions, melee; max_element returns the
        // first of equals, so they follow in that order.
        std::rotate(classes.begin(), strongest, classes.end());
        _layerList.Add(classes.First().first);
        classes.RemoveAt(0);
    }
    _layerList.AddRange(ItemSortingLayers::AfterWeapons());
}

void Sort(std::span<Item> inv, bool fromChest, std::span<const int> ignoreSlots) {
    SetupSortingPriorities();
    // The slots that may be rewritten, in rising order. Empty ones belong here too, since items
    // are packed into them.
    List<int> targets;
    for (int slot = 0; slot < std::ssize(inv); slot++) {
        if (std::ranges::find(ignoreSlots, slot) == ignoreSlots.end() && (inv[slot].IsAir() || !inv[slot].favorited)) {
            targets.Add(slot);
        }
    }
    List<int> candidates = targets;
    MergeStacks(inv, candidates);

    List<List<int>> groups;
    for (const ItemSortingLayer* layer : _layerList) {
        // A layer removes what it takes from the candidates, so the first layer to accept an item
        // decides its group.
        if (List<int> taken = layer->SortingMethod(inv, candidates); !taken.empty()) {
            groups.Add(std::move(taken));
        }
    }
    // Four groups give a step of 0.25 and the hues 0.125, 0.375, 0.625 and 0.875.
    const float hueStep = 1.0f / Max(groups.Count(), 1);
    groups.Add(candidates);

    List<std::pair<Item, float>> itemsAndHues;
    for (int group = 0; group < groups.Count(); group++) {
        for (const int slot : groups[group]) {
            // Everything is lifted out before anything is put back; otherwise a target could be
            // overwritten while its own item still waits. The targets suffice, because the
            // candidates began as a copy of them.
            itemsAndHues.Emplace(std::exchange(inv[slot], {}), (group + 0.5f) * hueStep);
        }
    }
    for (int index = 0; index < itemsAndHues.Count(); index++) {
        inv[targets[index]] = std::move(itemsAndHues[index].first);
        ItemSlot::SetGlow(targets[index], itemsAndHues[index].second, fromChest);
    }
}

void SortInventoryIfDue() {
    if (UnderWay::Mine().sortsAfterwards) {
        SortInventory();
    }
}

void SortInventory() {
    Player& player = Main::LocalPlayer();
    // A locked inventory leaves the request pending for SortInventoryIfDue; an unlocked one clears
    // it.
    UnderWay::Mine().sortsAfterwards = player.HasLockedInventory();
    if (player.HasLockedInventory()) {
        return;
    }
    // Coins and ammunition go before the main sort, which skips their slots but can then pack the
    // ordinary slots they have emptied.
    if (!player.HasItem(ItemID::CoinGun)) {
        SortCoins();
    }
    SortAmmo();

    List<int> reserved;
    for (int slot = 0; slot <= kCursorSlot; slot++) {
        if (slot < kHotbarSlots || slot >= kFirstCoinSlot) {
            reserved.Add(slot);
        }
    }
    Sort(player.inventory, false, reserved);
}

void SortChest() {
    Player& player = Main::LocalPlayer();
    Chest* container = OpenContainerOf(player);
    if (container == nullptr) {
        return;
    }

    const auto before = container->item;
    Sort(container->item, true);
    for (int slot = 0; slot < Chest::maxItems; slot++) {
        if (container->item[slot].IsNotTheSameAs(before[slot])) {
            SyncOpenChestSlot(player, slot);
        }
    }
}

void SortCoins() {
    Player& player = Main::LocalPlayer();
    bool overflowing = false;
    Array<int, 4> coins = Utils::CoinsSplit(Utils::CoinsCount(overflowing, CarriedItems(player)));
    const auto isCoinStack = [](const Item& item) { return item.IsACoin() && item.stack > 0; };
    // Gives up when changing up would need more stacks than there are now. A single stack of 250
    // copper would become 50 copper and 2 silver, two stacks instead of one, so it stays.
    if (overflowing || std::ranges::count_if(CarriedItems(player), isCoinStack) < StacksNeeded(coins)) {
        return;
    }

    for (Item& item : CarriedItems(player)) {
        if (isCoinStack(item)) {
            item.TurnToAir();
        }
    }
    // From platinum down, so that the most valuable coins get the first free slots. The old stacks
    // are already gone, which makes their slots available too.
    for (int kind = coins.Length() - 1; kind >= 0; kind--) {
        const int type = ItemID::CopperCoin + kind;
        while (coins[kind] > 0) {
            const int stack = Min(coins[kind], Item::CommonMaxStack);
            coins[kind] -= stack;
            if (Item* slot = FreeSlotForCoins(player)) {
                *slot = MakeItem(type, stack);
            } else {
                player.QuickSpawnItem(player.GetItemSource_Misc(ItemSourceID::SortingWithNoSpace), type, stack);
            }
        }
    }
}

void SortAmmo() {
    ClearAmmoSlotSpaces();
    FillAmmoFromInventory();
}

void ClearAmmoSlotSpaces() {
    auto& inv = Main::LocalPlayer().inventory;
    for (int slot = kFirstAmmoSlot; slot < kCursorSlot; slot++) {
        if (!inv[slot].IsAir() && inv[slot].ammo != AmmoID::None) {
            RefillItemStack(inv, inv[slot], slot + 1, kCursorSlot);
        }
    }
    // Going upwards, each item finds the ones before it already packed and crosses one unbroken
    // run of holes: empty, A, empty, B becomes A, B, empty, empty.
    for (int slot = kFirstAmmoSlot; slot < kCursorSlot; slot++) {
        if (inv[slot].type > ItemID::None) {
            TrySlidingUp(inv, slot, kFirstAmmoSlot);
        }
    }
}

void FillAmmoFromInventory() {
    auto& inv = Main::LocalPlayer().inventory;
    List<int> freeSlots;
    List<int> typesInUse;
    for (int slot = kFirstAmmoSlot; slot < kCursorSlot; slot++) {
        ItemSlot::SetGlow(slot, 0.31f, false);
        if (inv[slot].IsAir()) {
            freeSlots.Add(slot);
        } else if (inv[slot].ammo != AmmoID::None) {
            typesInUse.Add(inv[slot].type);
            RefillItemStack(inv, inv[slot], 0, kFirstCoinSlot);
        }
    }

    const auto fillWith = [&](auto wanted) {
        for (int slot = 0; slot < kFirstCoinSlot && !freeSlots.empty(); slot++) {
            if (inv[slot].stack > 0 && inv[slot].CanFillEmptyAmmoSlot() && wanted(inv[slot])) {
                Item& ammo = inv[freeSlots.First()];
                freeSlots.RemoveAt(0);
                std::swap(ammo, inv[slot]);
                RefillItemStack(inv, ammo, 0, kFirstCoinSlot);
            }
        }
    };
    // Types already in use come first while free slots last. What is left of them here did not fit
    // into the stacks topped up above.
    fillWith([&](const Item& item) { return typesInUse.Contains(item.type); });
    fillWith([](const Item& item) { return item.FitsAmmoSlot(); });
}

void RefillItemStack(std::span<Item> inv, Item& itemToRefill, int loopStartIndex, int loopEndIndex) {
    for (int slot = loopStartIndex; slot < loopEndIndex && RoomIn(itemToRefill) > 0; slot++) {
        Item& giver = ItemSlot::At(inv, slot);
        if (giver.stack > 0 && giver.type == itemToRefill.type && &giver != &itemToRefill) {
            MoveStack(giver, itemToRefill);
        }
    }
}

void TrySlidingUp(std::span<Item> inv, int slot, int minimumIndex) {
    for (int lower = slot - 1; lower >= minimumIndex; lower--) {
        if (ItemSlot::At(inv, lower).IsAir()) {
            std::swap(inv[lower], ItemSlot::At(inv, lower + 1));
        }
    }
}

} // namespace sod::ItemSorting
