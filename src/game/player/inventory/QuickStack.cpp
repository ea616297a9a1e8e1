// Emptying the inventory into every container within reach.

#include "content/ids/PlayerIDs.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/Slots.h"
#include "game/entities/UnderWay.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/ContainerTransferContext.h"
#include "game/items/chests/OpenContainer.h"
#include "game/player/LocalOwner.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Containers.h"
#include "game/state/messages/Players.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// The reach of the search to each side, giving a square of 79 by 79 tiles. The distance check
// inside the loop then narrows it to the real range.
constexpr int kBankSearchTiles = 39;

bool IsQuickStackable(const Item& item) {
    return !item.IsAir() && !item.favorited && !item.IsACoin();
}

int BankOfTile(int tileType) {
    switch (tileType) {
    case TileID::PiggyBank:
        return ContainerID::PiggyBank;
    case TileID::Safes:
        return ContainerID::Safe;
    case TileID::DefendersForge:
        return ContainerID::DefendersForge;
    case TileID::VoidVault:
        return ContainerID::VoidVault;
    default:
        return ContainerID::None;
    }
}

void StackIntoBank(Player& player, int bank, const ContainerTransferContext& context) {
    // The bank counts as the player's open chest only for this scope, and the earlier value
    // returns at its end.
    const ScopedValue opened(player.chest, bank);
    ChestUI::QuickStack(context);
    if (player.useVoidBag()) {
        ChestUI::QuickStack(context, true);
    }
}

void StackIntoPortableBanks(Player& player) {
    for (const int index : player.GetNearbyContainerProjectilesList()) {
        const Projectile& projectile = Main::projectile[index];
        if (int bank = 0; projectile.TryGetContainerIndex(bank)) {
            StackIntoBank(player, bank, ContainerTransferContext::FromProjectile(projectile));
        }
    }
}

void StackIntoPlacedBanks(Player& player) {
    const Point center = player.Center().ToTileCoordinates();
    // Both axes are clamped to the world, so near its edge no tile outside the map is read.
    for (int x = Max(center.X - kBankSearchTiles, 0); x <= Min(center.X + kBankSearchTiles, Main::maxTilesX - 1); x++) {
        for (int y = Max(center.Y - kBankSearchTiles, 0); y <= Min(center.Y + kBankSearchTiles, Main::maxTilesY - 1);
             y++) {
            const Tile tile = Main::tile(x, y);
            // The type is looked at only on an active tile; anything else counts as no bank.
            const int bank = tile.active() ? BankOfTile(tile.type()) : ContainerID::None;
            if (bank != ContainerID::None &&
                (Point(x, y).ToWorldCoordinates() - player.Center()).Length() < Chest::chestStackRange) {
                StackIntoBank(player, bank, ContainerTransferContext::FromBlockPosition(x, y));
            }
        }
    }
}

// Ids from Bank4_0 upwards are taken as vault slots and all lower ones as inventory slots, so only
// ids of these two stores may be passed.
Item& SlotOf(Player& player, int slotId) {
    return slotId >= PlayerItemSlotID::Bank4_0 ? player.bank4.item[slotId - PlayerItemSlotID::Bank4_0]
                                               : player.inventory[slotId - PlayerItemSlotID::Inventory0];
}

/// A client has the server do it, and returns true: the item is then out of reach until the answer.
bool StackIntoChests(Player& player, int slotId) {
    Item& item = SlotOf(player, slotId);
    if (!IsQuickStackable(item)) {
        return false;
    }
    if (!Main::NetClientOnly()) {
        // Without a server to ask, the answer is immediate: the slot keeps what the chests did not
        // take, and nothing is left waiting.
        item = Chest::PutItemInNearbyChest(item, player.Center());
        return false;
    }
    // The contents of the slot are sent before the request that names it. Both must go out before
    // the exchange below, which empties the item that the first message describes.
    Send(NetMessage::CarriedItem{.player = player.whoAmI, .slot = slotId, .prefix = item.prefix});
    Send(NetMessage::QuickStack{.slot = slotId});
    // From here on the stack exists on this side only in the map, keyed by its slot id, until
    // TakeBackRest takes it out again.
    UnderWay::Mine().stacks[slotId] = std::exchange(item, {});
    // The server's copy of the slot becomes what is left, and need not be told that it is empty.
    SlotOf(Main::clientPlayer, slotId) = {};
    return true;
}

/// Who dies in a harder mode leaves everything behind, this too.
bool HasLostItems(const Player& player) {
    return player.dead && player.difficulty != PlayerDifficultyID::SoftCore &&
           player.difficulty != PlayerDifficultyID::Creative;
}

/// What was picked up meanwhile lies in a slot of its own, though it would have gone onto the stack.
void JoinNewcomers(Player& player, Item& stack) {
    for (int slot = kHotbarSlots; slot < kFirstCoinSlot; slot++) {
        Item& item = player.inventory[slot];
        // The address check keeps the stack from being merged into itself.
        if (&item != &stack && item.newAndShiny && CanStackOnto(stack, item)) {
            MoveStack(item, stack);
        }
    }
}

void PutBack(Player& player, int slotId, Item item) {
    // The rest goes home if its slot is still free. If not, GetItem finds room for it and what
    // remains is dropped. A player who has lost everything by dying gets nothing back into the
    // slots: the whole rest is dropped.
    if (Item& home = SlotOf(player, slotId); home.IsAir() && !HasLostItems(player)) {
        home = std::move(item);
        // Copied before the newcomers join, so the copy holds just the returned rest and what
        // joins afterwards still shows as a difference.
        SlotOf(Main::clientPlayer, slotId) = home;
        JoinNewcomers(player, home);
        return;
    }
    if (!HasLostItems(player)) {
        item = player.GetItem(player.whoAmI, std::move(item), GetItemSettings::GetItemInDropItemCheck);
    }
    player.TryDroppingSingleItem({}, item);
}

} // namespace

const Item& ItemInSight(const Player& player, int slot) {
    const Item& item = player.inventory[slot];
    const auto& stacks = UnderWay::Mine().stacks;
    const auto away = stacks.find(PlayerItemSlotID::Inventory0 + slot);
    // A stack that is under way is still shown in its slot, unless something else has been put
    // there meanwhile.
    return item.IsAir() && away != stacks.end() ? away->second : item;
}

void TakeBackRest(Player& player, int slotId, int netID, int rest) {
    UnderWay& underWay = UnderWay::Mine();
    // The slot id must be in the map, as the extracted node is used without a check. Taking it out
    // first also means that no stack can be given back twice.
    Item item = underWay.stacks.extract(slotId).mapped();
    underWay.isAnswered = true;
    // The answer cannot create items: of 50 sent, a rest of 60 gives back 50 and a rest of -1
    // gives none. An answer about a different item gives none either.
    const int left = netID == item.netID ? Clamp(rest, 0, item.stack) : 0;
    item.stack = left;
    if (item.stack > 0) {
        PutBack(player, slotId, std::move(item));
    }
}

void TakeBackAll(Player& player) {
    // Every call removes the first entry, which is why the loop starts from begin() each time and
    // ends. The arguments are passed by value and so outlive the entry they come from.
    for (auto& stacks = UnderWay::Mine().stacks; !stacks.empty();) {
        const auto& [slotId, item] = *stacks.begin();
        TakeBackRest(player, slotId, item.netID, item.stack);
    }
    // Also clears isAnswered, which each call above has set.
    UnderWay::Mine() = {};
}

// Puts the stacks that are under way back among the player's items for as long as this object
// lives, and the destructor undoes it. The map must not change in between, because _lent points
// into it.
StacksInPlace::StacksInPlace(Player& player) {
    // Another character may be saved from the menus.
    if (&player != &Main::LocalPlayer()) {
        return;
    }
    for (auto& [slotId, item] : UnderWay::Mine().stacks) {
        Item* place = &SlotOf(player, slotId);
        if (!place->IsAir()) {
            // With its own slot taken, a stack borrows the first empty inventory slot. If there is
            // none, it stays in the map and is not lent.
            place = std::ranges::find_if(player.inventory, &Item::IsAir);
        }
        if (place != player.inventory.end()) {
            std::swap(*place, item);
            _lent.emplace_back(place, &item);
        }
    }
}

StacksInPlace::~StacksInPlace() {
    // Each loan filled an empty slot and so has a place of its own, which lets the swaps be undone
    // in any order.
    for (const auto& [place, item] : _lent) {
        std::swap(*place, *item);
    }
}

// True while any of three things is unsettled: a stack of the local player under way, a marked
// slot that is not yet empty, or a vault slot noted in disableVoidBag.
bool Player::IsStackingItems() const {
    // Forgetting a slot that the server has emptied changes nothing that a caller can see.
    auto& waiting = const_cast<Player*>(this)->inventoryChestStack;
    for (int slot = 0; slot < waiting.Length(); slot++) {
        // Can only clear a mark, never set one.
        waiting[slot] = waiting[slot] && !inventory[slot].IsAir();
    }
    return (IsLocalPlayer(*this) && !UnderWay::Mine().stacks.empty()) || waiting.Contains(true) || disableVoidBag >= 0;
}

bool Player::HasLockedInventory() const {
    return IsStackingItems();
}

void Player::QuickStackAllChests() {
    // A second run has to wait until the first is settled, or a slot could be sent while its last
    // answer is still due.
    if (IsStackingItems()) {
        return;
    }
    // The player's own banks are served first, so the chests get only what these have left.
    StackIntoPortableBanks(*this);
    StackIntoPlacedBanks(*this);
    // Asked before the bag itself may be on its way.
    const bool usesVoidBag = useVoidBag();
    // The hotbar and the coin slots lie outside this range and keep their contents.
    for (int slot = kHotbarSlots; slot < kFirstCoinSlot; slot++) {
        inventoryChestStack[slot] = StackIntoChests(*this, PlayerItemSlotID::Inventory0 + slot);
    }
    for (int slot = 0; slot < Chest::maxItems && usesVoidBag; slot++) {
        if (StackIntoChests(*this, PlayerItemSlotID::Bank4_0 + slot)) {
            // With several vault slots handed over, the last one is kept. Any value from 0 up
            // makes IsStackingItems true.
            disableVoidBag = slot;
        }
    }
}

} // namespace sod
