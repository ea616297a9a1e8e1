// Replacing a block with the held one without mining it first.
#include "content/ids/ItemSets.h"
#include "content/ids/TileSets.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/ReplaceTile.h"
#include "game/world/editing/TileDrops.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/objects/TileObject.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Used both to compare with the present tile and to place the new one, so a torch that would take
// the biome's look is judged by that look.
int StyleToPlace(const Player& player) {
    const Item& item = player.HeldItem();
    switch (item.createTile) {
    case TileID::Torches:
        return BiomeTorchPlaceStyle(player, item.placeStyle);
    case TileID::Campfire:
        return BiomeCampfirePlaceStyle(player, item.placeStyle);
    default:
        return item.placeStyle;
    }
}

/// Only a strong pickaxe can swap sand out from under more of it.
bool PlaceThing_CheckSpecificValidtyCaseForBlockSwap(const Player& player, int placed, int present) {
    // The pickaxe matters only when a falling block would give way to one that does not fall.
    if (!TileID::Sets::Falling[present] || TileID::Sets::Falling[placed]) {
        return true;
    }
    if (const Item* pickaxe = GetBestPickaxe(player); pickaxe != nullptr && pickaxe->pick >= 110) {
        return true;
    }
    const auto [x, y] = TargetCell();
    const Tile above = Main::tile(x, y - 1);
    return y > 0 && !(above.active() && TileID::Sets::Falling[above.type()]);
}

/// For furniture that swaps with its own kind: whether the held one looks different.
std::optional<bool> DiffersInStyle(int placed, int style, Tile tile) {
    const int present = tile.type();
    if (placed == present && TileID::Sets::Platforms[present]) {
        return style * 18 != tile.frameY();
    }
    if (placed == present && present == TileID::Torches) {
        return style * 22 != tile.frameY();
    }
    if (placed == present && present == TileID::Campfire) {
        return style != tile.frameX() / 54;
    }
    if (TileID::Sets::BasicChest[placed] && TileID::Sets::BasicChest[present]) {
        // Chests may be of different tile types, so equal styles count as the same only within one
        // type.
        return placed != present || style != tile.frameX() / 36;
    }
    if (TileID::Sets::BasicDresser[placed] && TileID::Sets::BasicDresser[present]) {
        return placed != present || style != tile.frameX() / 54;
    }
    return std::nullopt;
}

bool PlaceThing_ValidTileForReplacement(const Player& player) {
    const Item& item = player.HeldItem();
    const auto [x, y] = TargetCell();
    const Tile tile = TargetTile();
    const int placed = item.createTile;
    const int present = tile.type();
    if (WorldGen::WouldTileReplacementBeBlockedByLiquid(x, y, Tile::Liquid_Lava) ||
        ItemID::Sets::SortingPriorityRopes[item.type] != -1 || Main::tileMoss[placed]) {
        return false;
    }
    if (TileID::Sets::DoesntPlaceWithTileReplacement[placed] ||
        TileID::Sets::DoesntGetReplacedWithTileReplacement[present] ||
        !PlaceThing_CheckSpecificValidtyCaseForBlockSwap(player, placed, present) || Main::tileCut[present]) {
        return false;
    }
    // Has to come before the general test, which turns away tiles with important frames and equal
    // types, and so would refuse chests, torches and campfires.
    if (const std::optional<bool> differs = DiffersInStyle(placed, StyleToPlace(player), tile)) {
        return *differs;
    }

    // A rope gives way only to a track or a platform. Elsewhere the new block must be a platform
    // or have no important frames.
    const bool fits = TileID::Sets::Platforms[placed] ||
                      (Main::tileRope[present] ? placed == TileID::MinecartTrack : !Main::tileFrameImportant[placed]);
    if (!fits || placed == present || (present == TileID::CrispyHoneyBlock && Main::getGoodWorld)) {
        return false;
    }
    if (!TileID::Sets::IgnoresTileReplacementDropCheckWhenBeingPlaced[placed]) {
        int drop = 0;
        int stack = 0;
        int secondDrop = 0;
        int secondStack = 0;
        WorldGen::KillTile_GetItemDrops(x, y, tile, drop, stack, secondDrop, secondStack);
        // A block that would drop the held item is left alone, as the swap would only give back
        // what it cost.
        if (drop == item.type) {
            return false;
        }
    }
    return WorldGen::WouldTileReplacementWork(placed, x, y);
}

bool Swap(Player& player, int x, int y) {
    const Item& item = player.HeldItem();
    ClearMiningCacheAt(player, x, y);
    // Taken before the tile changes, because the painting step below needs the state from before
    // the swap.
    const PlacementSnapshot before = PlaceThing_Tiles_GetAutoAccessoryCache(player);
    const int style = StyleToPlace(player);
    // A refused replacement ends here, before a message is sent or the item's timers start.
    if (!WorldGen::ReplaceTile(x, y, item.createTile, style)) {
        return false;
    }
    SendTileEdit(TileEdit::ReplaceTile, x, y, item.createTile, style);
    ApplyItemTime(player, item);
    player.SetItemAnimation(item.useAnimation);
    PlaceThing_Tiles_PlaceIt_AutoPaintAndActuate(player, before, item.createTile);
    return true;
}

void Crack(Player& player, const Item& pickaxe, int x, int y) {
    const Tile tile = Main::tile(x, y);
    for (int dust = WorldGen::KillTile_GetTileDustAmount(true, tile); dust > 0; --dust) {
        WorldGen::KillTile_MakeTileDust(x, y, tile);
    }
    WorldGen::KillTile_PlaySounds(x, y, true, tile);

    // Arming the timer makes the use check take one from the stack, though nothing was placed.
    if (player.HeldItem().consumable) {
        ++player.HeldItem().stack;
    }
    player.dontConsumeWand = true;
    // At least one tick, so that a very fast pickaxe still starts the timer. The animation then
    // takes the same length.
    player.SetItemTime(Max(ToInt(pickaxe.useTime * player.pickSpeed), 1));
    player.SetItemAnimation(player.itemTime);
}

} // namespace

// The result tells the caller whether ordinary placing may still go on. It is canUse unchanged
// where no swap is tried, and false once a hit has been made or the pickaxe cannot do it.
bool PlaceThing_TryReplacingTiles(Player& player, bool canUse) {
    if (!PlaceThing_ValidTileForReplacement(player)) {
        return canUse;
    }
    TileObject::objectPreview().Reset();
    if (!canUse || !TargetTile().active() || !IsReadyToAct(player)) {
        return canUse;
    }
    const Item* pickaxe = GetBestPickaxe(player);
    if (pickaxe == nullptr) {
        return false;
    }

    const auto [x, y] = TargetCell();
    const int record = player.hitReplace.HitObject(x, y, HitTile::TILE);
    const int damage = GetPickaxeDamage(player, x, y, pickaxe->pick, record, TargetTile());
    if (damage == 0 || !WorldGen::IsTileReplacable(x, y)) {
        return false;
    }
    // Damage adds up over several uses in a record of its own: hits of 35 give 35, 70 and 105, so
    // the third one swaps.
    if (player.hitReplace.AddDamage(record, damage) >= 100) {
        // A finished swap stops ordinary placing, while a failed one lets it go ahead.
        return !Swap(player, x, y);
    }
    Crack(player, *pickaxe, x, y);
    return false;
}

} // namespace sod
