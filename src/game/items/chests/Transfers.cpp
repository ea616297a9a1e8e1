// Moving items between the local player and the open container.

#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/Coins.h"
#include "game/items/ItemTransfers.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/OpenContainer.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/messages/Containers.h"
#include "game/state/requests/SlotRequests.h"

namespace sod::ChestUI {
namespace {

using Container = Array<Item, Chest::maxItems>;

Container& OpenItems() {
    Player& player = Main::LocalPlayer();
    Chest* container = OpenContainerOf(player);
    return (container != nullptr ? *container : player.bank).item;
}

void PlayGrab() {
    SoundEngine::PlaySound(SoundID::Grab);
}

void Sync(int slot) {
    SyncOpenChestSlot(Main::LocalPlayer(), slot);
}

bool HasRoomFor(std::span<const Item> slots, const Item& item) {
    return std::ranges::any_of(slots, [&](const Item& slot) { return slot.stack == 0 || CanStackOnto(slot, item); });
}

/// Returns the slot in which the rest of the item began a stack of its own, or null.
Item* StoreInContainer(Item& item) {
    Container& container = OpenItems();
    for (int slot = 0; slot < Chest::maxItems && !item.IsAir(); slot++) {
        if (CanStackOnto(container[slot], item)) {
            MoveStack(item, container[slot]);
            PlayGrab();
            Sync(slot);
        }
    }
    for (int slot = 0; slot < Chest::maxItems && !item.IsAir(); slot++) {
        if (container[slot].stack == 0) {
            container[slot] = std::exchange(item, {});
            PlayGrab();
            Sync(slot);
            return &container[slot];
        }
    }
    return nullptr;
}

void TakeIntoInventory(Item& slot, GetItemSettings settings) {
    Player& player = Main::LocalPlayer();
    // The item leaves its slot first, so that the recipes found on the way do not count it twice.
    Item item = std::exchange(slot, {});
    item.position = player.Center();
    slot = player.GetItem(Main::myPlayer(), std::move(item), settings);
}

/// Loose coins by kind, on their way back into slots.
class CoinPool {
public:
    void Collect(Item& slot) {
        CountOf(slot.type) += slot.stack;
        slot = {};
    }

    void Carry() {
        for (int coin = ItemID::CopperCoin; coin < ItemID::PlatinumCoin; coin++) {
            CountOf(coin + 1) += CountOf(coin) / 100;
            CountOf(coin) %= 100;
        }
    }

    bool Fill(Item& slot, int coin) {
        if (CountOf(coin) <= 0) {
            return false;
        }
        slot.SetDefaults(coin);
        slot.stack = Min(CountOf(coin), slot.maxStack);
        CountOf(coin) -= slot.stack;
        return true;
    }

    bool FillWithHighest(Item& slot) {
        return Fill(slot, ItemID::PlatinumCoin) || Fill(slot, ItemID::GoldCoin) || Fill(slot, ItemID::SilverCoin) ||
               Fill(slot, ItemID::CopperCoin);
    }

    bool IsEmpty() const { return _counts == Array<int, 4>{}; }

private:
    int& CountOf(int coin) { return _counts[coin - ItemID::CopperCoin]; }

    Array<int, 4> _counts{};
};

/// Each kind goes back where it lay; what is left takes the other coin slots, then the free ones.
void RefillContainer(CoinPool& pool, std::span<Item> slots, const List<int>& formerCoins) {
    for (int slot = 0; slot < formerCoins.Count(); slot++) {
        if (formerCoins[slot] != ItemID::None) {
            pool.Fill(slots[slot], formerCoins[slot]);
        }
    }
    for (const bool heldCoins : {true, false}) {
        for (int slot = 0; slot < formerCoins.Count(); slot++) {
            if (slots[slot].IsAir() && (formerCoins[slot] != ItemID::None) == heldCoins) {
                pool.FillWithHighest(slots[slot]);
            }
        }
    }
}

void ShowTransfer(const ContainerTransferContext& context, const Item& item, int amount) {
    PlayGrab();
    if (context.CanVisualizeTransfers) {
        Chest::VisualizeChestTransfer(Main::LocalPlayer().Center(), context.GetContainerWorldPosition(), item, amount);
    }
}

void TopUp(Item& target, const List<Item*>& candidates, const ContainerTransferContext& context) {
    for (Item* candidate : candidates) {
        if (!candidate->IsAir() && CanStackOnto(target, *candidate)) {
            const int moved = MoveStack(*candidate, target);
            ShowTransfer(context, target, moved);
        }
    }
}

void StackKnownKinds(std::span<Item> source, Container& target, const ContainerTransferContext& context) {
    List<Item*> candidates;
    for (Item& item : source) {
        const auto isSameKind = [&](const Item& stored) { return !stored.IsAir() && stored.netID == item.netID; };
        if (!item.favorited && !item.IsACoin() && std::ranges::any_of(target, isSameKind)) {
            candidates.Add(&item);
        }
    }
    for (Item& slot : target) {
        TopUp(slot, candidates, context);
    }
    for (Item& slot : target) {
        const int next = candidates.FindIndex([](const Item* item) { return !item->IsAir(); });
        const bool heldCoins = slot.netID >= ItemID::CopperCoin && slot.netID <= ItemID::PlatinumCoin;
        if (next >= 0 && slot.IsAir() && !heldCoins) {
            slot = std::exchange(*candidates[next], {});
            ShowTransfer(context, slot, slot.stack);
            TopUp(slot, candidates, context);
        }
    }
}

/// The inventory as restocking sees it, from its last slot to its first. Coins take no part.
struct RestockSurvey {
    List<int> kinds;
    List<int> partialSlots;
    List<int> emptySlots;
};

RestockSurvey SurveyInventory(const Player& player) {
    RestockSurvey survey;
    for (int slot = kCursorSlot - 1; slot >= 0; slot--) {
        const Item& item = player.inventory[slot];
        if ((slot >= kFirstCoinSlot && slot < kFirstAmmoSlot) || item.IsACoin()) {
            continue;
        }
        if (item.IsAir()) {
            survey.emptySlots.Add(slot);
        } else if (item.maxStack > 1 && item.prefix == 0) {
            survey.kinds.Add(item.netID);
            if (RoomIn(item) > 0) {
                survey.partialSlots.Add(slot);
            }
        }
    }
    return survey;
}

bool RestockFrom(Item& stored, Player& player, RestockSurvey& survey) {
    const auto mayEnter = [&](int slot) {
        const int context = slot < kFirstCoinSlot ? ItemSlot::Context::InventoryItem : ItemSlot::Context::InventoryAmmo;
        return ItemSlot::PickItemMovementAction(player.inventory, context, slot, stored) != -1;
    };
    bool moved = false;
    for (const int slot : survey.partialSlots) {
        if (CanStackOnto(player.inventory[slot], stored) && mayEnter(slot)) {
            MoveStack(stored, player.inventory[slot]);
            moved = true;
        }
    }
    const int empty = stored.IsAir() || stored.ammo == AmmoID::None ? -1 : survey.emptySlots.FindIndex(mayEnter);
    if (empty < 0) {
        return moved;
    }
    const int slot = survey.emptySlots[empty];
    std::swap(player.inventory[slot], stored);
    survey.emptySlots.RemoveAt(empty);
    survey.partialSlots.Add(slot);
    return true;
}

} // namespace

void GetContainerUsageInfo(bool& sync, std::span<Item>& chestinv) {
    sync = Main::LocalPlayer().chest >= 0 && Main::NetClientOnly();
    chestinv = OpenItems();
}

bool IsBlockedFromTransferIntoChest(const Item& item, std::span<const Item> container) {
    const Player& player = Main::LocalPlayer();
    const bool opensPiggyBank = item.type == ItemID::MoneyTrough;
    const bool opensVault = item.type == ItemID::VoidLens || item.type == ItemID::ClosedVoidBag;
    return item.favorited && ((opensPiggyBank && container.data() == player.bank.item.data()) ||
                              (opensVault && container.data() == player.bank4.item.data()));
}

bool TryPlacingInChest(Item& I, bool justCheck, int itemSlotContext) {
    if (I.IsAir() || IsBlockedFromTransferIntoChest(I, OpenItems())) {
        return false;
    }
    if (justCheck) {
        return HasRoomFor(OpenItems(), I);
    }
    if (const Item* stored = StoreInContainer(I)) {
        ItemSlot::AnnounceTransfer({.ItemType = stored->type,
                                    .TransferAmount = stored->stack,
                                    .FromContenxt = itemSlotContext,
                                    .ToContext = ItemSlot::Context::ChestItem});
    }
    return false;
}

bool TryPlacingInPlayer(int slot, bool justCheck) {
    Item& item = OpenItems()[slot];
    const std::span<Item> bag = CarriedItems(Main::LocalPlayer()).first(kFirstCoinSlot);
    if (justCheck) {
        return !item.IsAir() && HasRoomFor(bag, item);
    }
    for (const bool ontoStacks : {true, false}) {
        for (auto target = bag.rbegin(); target != bag.rend() && !item.IsAir(); ++target) {
            if (ontoStacks && CanStackOnto(*target, item)) {
                MoveStack(item, *target);
            } else if (!ontoStacks && target->stack == 0) {
                *target = std::exchange(item, {});
            } else {
                continue;
            }
            PlayGrab();
            Sync(slot);
        }
    }
    return false;
}

bool CanBeDepositied(int p) {
    const Item& item = Main::LocalPlayer().inventory[p];
    return !item.IsAir() && !item.favorited && (item.maxStack > 1 || item.stack == 1) && HasRoomFor(OpenItems(), item);
}

void Deposit(int p) {
    Item& item = Main::LocalPlayer().inventory[p];
    if (item.favorited) {
        return;
    }
    if (Item* stored = StoreInContainer(item)) {
        stored->newAndShiny = false;
    }
}

void DepositAll(const ContainerTransferContext& context) {
    MoveCoins(Main::LocalPlayer().inventory, OpenItems(), context);
    for (int slot = kFirstCoinSlot - 1; slot >= kHotbarSlots; slot--) {
        Deposit(slot);
    }
}

void LootItem(int j) {
    if (Item& slot = OpenItems()[j]; slot.type > ItemID::None) {
        TakeIntoInventory(slot, GetItemSettings::LootAllSettings);
        Sync(j);
    }
}

void LootAll() {
    const int chest = Main::LocalPlayer().chest;
    for (int slot = 0; slot < Chest::maxItems; slot++) {
        Item& item = OpenItems()[slot];
        if (item.type <= ItemID::None || (chest == ContainerID::VoidVault && item.favorited)) {
            continue;
        }
        TakeIntoInventory(item,
                          chest >= 0 ? GetItemSettings::LootAllSettingsRegularChest : GetItemSettings::LootAllSettings);
        if (chest >= 0 && Main::NetClient()) {
            Send(NetMessage::ChestItem{.chest = chest, .slot = slot});
        }
    }
}

int64_t MoveCoins(std::span<Item> pInv, std::span<Item> cInv, const ContainerTransferContext& /*context*/) {
    const auto isCoinStack = [](const Item& item) { return !item.IsAir() && item.IsACoin(); };
    if (std::ranges::none_of(cInv, isCoinStack)) {
        return 0;
    }
    bool overflowedBefore = false;
    const int64_t before = Utils::CoinsCount(overflowedBefore, pInv);
    const List<Item> sourceBackup(pInv.begin(), pInv.end());
    const List<Item> containerBackup(cInv.begin(), cInv.end());

    CoinPool pool;
    List<int> formerCoins;
    for (Item& item : cInv) {
        formerCoins.Add(isCoinStack(item) ? item.type : ItemID::None);
        if (isCoinStack(item)) {
            pool.Collect(item);
        }
    }
    List<Item*> emptiedSlots;
    for (Item& item : pInv.first(std::min<std::size_t>(pInv.size(), kCursorSlot))) {
        if (isCoinStack(item) && !item.favorited) {
            pool.Collect(item);
            emptiedSlots.Add(&item);
        }
    }
    pool.Carry();
    RefillContainer(pool, cInv, formerCoins);
    const bool tookAll = !emptiedSlots.empty() && pool.IsEmpty();
    for (Item* slot : emptiedSlots) {
        pool.FillWithHighest(*slot);
    }
    if (!pool.IsEmpty()) {
        // Carrying has made more kinds of coin than there are slots for.
        std::ranges::copy(sourceBackup, pInv.begin());
        std::ranges::copy(containerBackup, cInv.begin());
        return 0;
    }

    for (int slot = 0; slot < formerCoins.Count(); slot++) {
        if (cInv[slot].IsAir() || cInv[slot].IsACoin()) {
            Sync(slot);
        }
    }
    if (tookAll) {
        PlayGrab();
    }
    bool overflowedAfter = false;
    const int64_t after = Utils::CoinsCount(overflowedAfter, pInv);
    return overflowedBefore || overflowedAfter ? 0 : before - after;
}

void QuickStack(const ContainerTransferContext& context, bool voidStack) {
    Player& player = Main::LocalPlayer();
    const bool isBank = player.chest <= ContainerID::PiggyBank && player.chest >= ContainerID::VoidVault;
    const bool isVaultIntoItself = voidStack && player.chest == ContainerID::VoidVault;
    const std::span<Item> source = voidStack ? std::span<Item>(player.bank4.item) : player.inventory;
    Container& target = isVaultIntoItself ? player.bank.item : OpenItems();

    if (isBank && !isVaultIntoItself) {
        const int64_t coinsMoved = MoveCoins(source, target, context);
        if (context.CanVisualizeTransfers) {
            Chest::VisualizeChestTransfer_CoinsBatch(player.Center(), context.GetContainerWorldPosition(), coinsMoved);
        }
    }
    const int end = isBank ? kFirstAmmoSlot : kFirstCoinSlot;
    StackKnownKinds(voidStack ? source : source.subspan(kHotbarSlots, end - kHotbarSlots), target, context);
    for (int slot = 0; slot < Chest::maxItems; slot++) {
        Sync(slot);
    }
}

void Restock() {
    Player& player = Main::LocalPlayer();
    RestockSurvey survey = SurveyInventory(player);
    bool movedAny = false;
    for (int slot = 0; slot < Chest::maxItems; slot++) {
        Item& stored = OpenItems()[slot];
        if (!stored.IsAir() && stored.prefix == 0 && survey.kinds.Contains(stored.netID) &&
            RestockFrom(stored, player, survey)) {
            Sync(slot);
            movedAny = true;
        }
    }
    if (movedAny) {
        PlayGrab();
    }
}

} // namespace sod::ChestUI
