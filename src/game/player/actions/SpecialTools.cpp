/*
 * Mows grass, takes back flying drones and dresses mannequins, and answers two small questions
 * about dirt rod targets and item frames. The three actions get the player and the held item, and
 * do nothing unless the item, the player's input and, where a cell matters, the targeted tile all
 * fit. Those that answer to a click clear releaseUseItem, so that one press of the button acts
 * once. Dressing a mannequin changes the tile first, then reports it to the network, and spends
 * the item last.
 */
#include "game/player/actions/SpecialTools.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/entities/Slots.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Shot.h"
#include "game/player/actions/Supplies.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// A mannequin's left column keeps what it wears in the hundreds of its frame.
constexpr int kWornSlotStride = 100;

// The values do double duty: they count cells down from the top of the figure, and they index the
// array of the item's slots.
enum MannequinRow { kHeadRow, kBodyRow, kLegsRow };

// Finds the left cell of the wanted row from whichever cell is pointed at. With frameX 354 and
// frameY 36, 354 % 100 is 54, 54 % 36 is 18 and 18 / 18 is 1, so the left column is one cell to
// the left; 36 / 18 is 2, so the head row is two cells up.
Point MannequinCell(Point pointed, int row) {
    const Tile tile = Main::tile(pointed.X, pointed.Y);
    return {pointed.X - tile.frameX() % kWornSlotStride % 36 / 18, pointed.Y + row - tile.frameY() / 18};
}

} // namespace

void ItemCheck_UseLawnMower(Player& player, Item& sItem) {
    if (sItem.type == ItemID::LawnMower && IsTargetTileInItemRange(player, sItem, player.blockRange) &&
        IsReadyToAct(player)) {
        player.MowGrassTile(TargetCell().ToWorldCoordinates());
        ApplyItemTime(player, sItem);
    }
}

void ItemCheck_TryDestroyingDrones(Player& player, Item& sItem) {
    // Acts only while a drone is out; with none in the air the click is left alone here.
    if (sItem.type == ItemID::VaskelsDrone && player.ownedProjectileCounts[ProjectileID::VaskelsDrone] > 0 &&
        player.controlUseItem && player.ItemTimeIsZero() && !player.mouseInterface) {
        KillOwnProjectiles(player, {ProjectileID::VaskelsDrone});
        player.releaseUseItem = false;
    }
}

bool ItemCheck_IsValidDirtRodTarget(Tile tile) {
    return tile.active() &&
           IsAnyOf(tile.type(), {TileID::Dirt, TileID::Grass, TileID::CorruptGrass, TileID::HallowedGrass,
                                 TileID::CrimsonGrass, TileID::GolfGrass, TileID::GolfGrassHallowed});
}

void ItemCheck_TryPlacingWearablesOnMannequins(Player& player, Item& sItem) {
    if (!player.controlUseItem || !player.releaseUseItem || Max(sItem.headSlot, sItem.bodySlot, sItem.legSlot) <= 0) {
        return;
    }
    // An item with no use of its own spends the click here, even if no mannequin turns out to be
    // under the cursor.
    if (sItem.useStyle == ItemUseStyleID::None) {
        player.releaseUseItem = false;
    }
    if (!IsTargetTileInItemRange(player, sItem) || !TargetTile().active() ||
        !IsAnyOf(TargetTile().type(), {TileID::Mannequin, TileID::Womannequin})) {
        return;
    }

    // An item with several slots goes by its legs first, then its body, then its head.
    const MannequinRow row = sItem.legSlot >= 0 ? kLegsRow : (sItem.bodySlot >= 0 ? kBodyRow : kHeadRow);
    const int slot = Array<int, 3>{sItem.headSlot, sItem.bodySlot, sItem.legSlot}[row];
    const Point cell = MannequinCell(TargetCell(), row);
    // Must come before the new frame is written, so that the call still finds the cell as it was.
    KillTileAndReport(cell.X, cell.Y, true);
    // Legs that a mannequin cannot wear stop here, before the frame is changed or the item spent.
    if (row == kLegsRow && std::ranges::count(ArmorIDs::Legs::Sets::MannequinIncompatible, slot) > 0) {
        return;
    }
    const Tile tile = Main::tile(cell.X, cell.Y);
    // The hundreds are replaced and the rest is kept: slot 12 on a frame of 336 gives 12 * 100 +
    // 36 = 1236.
    tile.frameX(slot * kWornSlotStride + tile.frameX() % kWornSlotStride);
    Main::blockMouse = true;
    if (row == kHeadRow ? Main::NetClient() : Main::NetClientOnly()) {
        NetMessage::SendTileSquare(-1, cell.X, cell.Y);
    }

    SpendOne(sItem);
    // The selected item and the one on the cursor are held separately, so the smaller stack has to
    // be copied across, or the cursor would still show the old count.
    if (player.selectedItem == kCursorSlot) {
        Main::mouseItem() = sItem;
    }
    player.releaseUseItem = false;
    player.mouseInterface = true;
}

bool ItemFitsItemFrame(const Item& item) {
    return item.stack > 0;
}

} // namespace sod
