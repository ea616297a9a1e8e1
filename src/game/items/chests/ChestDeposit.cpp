// The world's side of quick stacking to nearby chests.
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/PlayerIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/items/Coins.h"
#include "game/items/chests/ChestPool.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

Vector2 CenterOf(const Chest& chest) {
    return {chest.x * kTileSize + 16, chest.y * kTileSize + 16};
}

void ShowTransfer(Vector2 from, Vector2 to, int itemType) {
    ParticleOrchestrator::BroadcastOrRequestParticleSpawn(
        ParticleOrchestraType::ItemTransfer,
        {.PositionInWorld = from, .MovementVector = to - from, .UniqueInfoPiece = itemType});
}

/// Tops up the chest's stacks of this kind and, if it had any, starts a new one with the rest. True when all went in.
bool Deposit(Item& item, Chest& chest, Vector2 from) {
    bool holdsKind = false;
    for (Item& slot : chest.item) {
        if (slot.IsAir() || !slot.IsTheSameAs(item)) {
            continue;
        }
        holdsKind = true;
        const int moved = Min(item.stack, slot.maxStack - slot.stack);
        if (moved > 0) {
            Chest::VisualizeChestTransfer(from, CenterOf(chest), item, moved);
            slot.stack += moved;
            item.stack -= moved;
        }
        if (item.stack <= 0) {
            return true;
        }
    }
    Item* freeSlot = std::ranges::find_if(chest.item, &Item::IsAir);
    if (!holdsKind || freeSlot == chest.item.end()) {
        return false;
    }
    Chest::VisualizeChestTransfer(from, CenterOf(chest), item, item.stack);
    *freeSlot = item;
    return true;
}

Item* DepositableItem(Player& player, int slot) {
    if (player.bank4.item.IndexInRange(slot - PlayerItemSlotID::Bank4_0)) {
        return &player.bank4.item[slot - PlayerItemSlotID::Bank4_0];
    }
    return slot >= 0 && slot < Main::InventorySlotsTotal ? &player.inventory[slot] : nullptr;
}

} // namespace

void Chest::ServerPlaceItem(int plr, int slot) {
    Player& player = Main::player[plr];
    if (Item* item = DepositableItem(player, slot)) {
        *item = PutItemInNearbyChest(*item, player.Center());
        NetMessage::SendData(MessageID::SyncEquipment, -1, -1, {}, plr, slot, item->prefix);
    }
}

Item Chest::PutItemInNearbyChest(Item item, Vector2 position) {
    if (Main::NetClientOnly()) {
        return item;
    }
    for (int index = 0; index < Main::maxChests; ++index) {
        Chest* chest = Main::chest[index].get();
        const bool inReach = chest != nullptr && Vector2::Distance(CenterOf(*chest), position) < chestStackRange;
        if (inReach && !IsPlayerInChest(index) && !IsLocked(chest->x, chest->y) && Deposit(item, *chest, position)) {
            item.SetDefaults(ItemID::None);
            break;
        }
    }
    return item;
}

void Chest::VisualizeChestTransfer(Vector2 position, Vector2 chestPosition, const Item& item, int /*amountMoved*/) {
    ShowTransfer(position, chestPosition, item.type);
}

void Chest::VisualizeChestTransfer_CoinsBatch(Vector2 position, Vector2 chestPosition, int64_t coinsMoved) {
    const auto counts = Utils::CoinsSplit(coinsMoved);
    for (int kind = 0; kind < 4; ++kind) {
        if (counts[kind] > 0) {
            ShowTransfer(position, chestPosition, ItemID::CopperCoin + kind);
        }
    }
}

} // namespace sod
