// The trap that somebody left in a chest for whoever opens it.

#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Containers.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kTrapDamage = 10;

void SyncSlot(int chestIndex, int slot) {
    if (Main::netMode != Main::kSinglePlayer) {
        Send(NetMessage::ChestItem{.chest = chestIndex, .slot = slot});
    }
}

/// Adds the remains to others of their kind. True when there was room, else `emptySlot` is the first free one, or -1.
bool StackUsedTrap(int chestIndex, Chest& theChest, int& emptySlot) {
    emptySlot = -1;
    for (int slot = 0; slot < Chest::maxItems; slot++) {
        Item& item = theChest.item[slot];
        if (item.IsAir()) {
            emptySlot = emptySlot == -1 ? slot : emptySlot;
        } else if (item.type == ItemID::UsedGasTrap && item.stack < item.maxStack) {
            item.stack++;
            SyncSlot(chestIndex, slot);
            return true;
        }
    }
    return false;
}

void UseGasTrapInChest(int chestIndex, Chest& theChest, int gasTrapIndex, int gasOffsetX, int gasOffsetY) {
    if (Main::NetClientOnly()) {
        return;
    }
    int emptySlot = -1;
    bool isStored = StackUsedTrap(chestIndex, theChest, emptySlot);

    Item& trap = theChest.item[gasTrapIndex];
    if (trap.stack > 1) {
        trap.stack--;
    } else if (isStored) {
        trap.TurnToAir();
    } else {
        trap.ChangeItemType(ItemID::UsedGasTrap);
        isStored = true;
    }
    SyncSlot(chestIndex, gasTrapIndex);
    if (isStored) {
        return;
    }

    if (emptySlot >= 0) {
        theChest.item[emptySlot].SetDefaults(ItemID::UsedGasTrap);
        SyncSlot(chestIndex, emptySlot);
    } else {
        Item::NewItem(EntitySource_OverfullChest(theChest.x, theChest.y, theChest), theChest.x * kTileSize + gasOffsetX,
                      theChest.y * kTileSize + gasOffsetY, 1, 1, ItemID::UsedGasTrap);
    }
}

/// From the chest's corner to its middle.
int GasOffsetOf(int tileType) {
    const TileObjectData* data =
        TileObjectData::CustomPlace(tileType, 0) ? TileObjectData::GetTileData(tileType, 0, 0) : nullptr;
    if (data == nullptr) {
        return 16;
    }
    const int half = (data->Width + 1) / 2;
    return 16 * half + (half % 2 == 1 ? 8 : 0);
}

} // namespace

bool Projectile::GasTrapCheck(int x, int y, Player& user) {
    const int chestIndex = Main::NetClientOnly() ? -1 : Chest::FindChest(x, y);
    if (chestIndex < 0) {
        return false;
    }
    Chest& theChest = *Main::chest[chestIndex];
    const int offset = GasOffsetOf(Main::tile(x, y).type());
    for (int slot = 0; slot < Chest::maxItems; slot++) {
        if (theChest.item[slot].type == ItemID::GasTrap) {
            UseGasTrapInChest(chestIndex, theChest, slot, offset, offset);
            NewProjectile(user.GetProjectileSource_TileInteraction(x, y),
                          Vector2(x * kTileSize + offset, y * kTileSize + offset - 8), Vector2::Zero,
                          ProjectileID::GasTrap, kTrapDamage, 0, Main::myPlayer());
            return true;
        }
    }
    return false;
}

} // namespace sod
