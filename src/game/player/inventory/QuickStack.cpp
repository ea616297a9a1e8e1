// Emptying the inventory into every container within reach.

#include "content/ids/MessageID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/Slots.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/ContainerTransferContext.h"
#include "game/items/chests/OpenContainer.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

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
    for (int x = Max(center.X - kBankSearchTiles, 0); x <= Min(center.X + kBankSearchTiles, Main::maxTilesX - 1); x++) {
        for (int y = Max(center.Y - kBankSearchTiles, 0); y <= Min(center.Y + kBankSearchTiles, Main::maxTilesY - 1);
             y++) {
            const Tile tile = Main::tile(x, y);
            const int bank = tile.active() ? BankOfTile(tile.type()) : ContainerID::None;
            if (bank != ContainerID::None &&
                (Point(x, y).ToWorldCoordinates() - player.Center()).Length() < Chest::chestStackRange) {
                StackIntoBank(player, bank, ContainerTransferContext::FromBlockPosition(x, y));
            }
        }
    }
}

/// A client has the server do it, and returns true: the slot must then wait for the answer.
bool StackIntoChests(const Player& player, Item& item, int slotId) {
    if (!IsQuickStackable(item)) {
        return false;
    }
    if (!Main::NetClientOnly()) {
        item = Chest::PutItemInNearbyChest(item, player.Center());
        return false;
    }
    NetMessage::SendData(MessageID::SyncEquipment, -1, -1, {}, player.whoAmI, slotId, item.prefix);
    NetMessage::SendData(MessageID::QuickStackChests, -1, -1, {}, slotId);
    return true;
}

} // namespace

bool Player::IsStackingItems() const {
    // Forgetting a slot that the server has emptied changes nothing that a caller can see.
    auto& waiting = const_cast<Player*>(this)->inventoryChestStack;
    for (int slot = 0; slot < waiting.Length(); slot++) {
        waiting[slot] = waiting[slot] && !inventory[slot].IsAir();
    }
    return waiting.Contains(true) || disableVoidBag >= 0;
}

bool Player::HasLockedInventory() const {
    return IsStackingItems();
}

void Player::QuickStackAllChests() {
    if (IsStackingItems()) {
        return;
    }
    StackIntoPortableBanks(*this);
    StackIntoPlacedBanks(*this);
    for (int slot = kHotbarSlots; slot < kFirstCoinSlot; slot++) {
        inventoryChestStack[slot] = StackIntoChests(*this, inventory[slot], PlayerItemSlotID::Inventory0 + slot);
    }
    if (!useVoidBag()) {
        return;
    }
    for (int slot = 0; slot < Chest::maxItems; slot++) {
        if (StackIntoChests(*this, bank4.item[slot], PlayerItemSlotID::Bank4_0 + slot)) {
            disableVoidBag = slot;
        }
    }
}

} // namespace sod
