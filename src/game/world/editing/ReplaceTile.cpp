/*
 * Swaps a tile, or a whole chest, dresser or campfire, for another of its class by rewriting the
 * cells in place. ReplaceTile first asks WouldTileReplacementWork about the two types and
 * IsTileReplacable about what stands on the cell. It then moves to the object's top-left cell,
 * lets the old tile throw its dust, sound and drops while its data still lies there, and only
 * after that writes the new type and frames. TryKillingReplaceableTile is a separate route, which
 * breaks a soft tile instead of swapping it.
 */
#include "game/world/editing/ReplaceTile.h"

#include "content/ids/AllTiles.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Cells.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlacementRules.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/TreeShape.h"
#include "game/world/objects/Containers.h"
#include "game/world/wiring/Switches.h"

namespace sod::WorldGen {
namespace {

// Torch styles lie 22 apart in frameY, so style 3 is at 66; platforms use kFramePitch instead.
constexpr int kTorchPitch = 22;
// Shared by chests, dressers and campfires, the objects for which WidthOf gives more than 1.
constexpr int kObjectHeight = 2;

/// The width of the objects that can be swapped whole; 1 for everything else.
int WidthOf(int type) {
    if (ReplaceTile_IsValidChest(type)) {
        return 2;
    }
    return ReplaceTile_IsValidDresser(type) || ReplaceTile_IsValidCampfire(type) ? 3 : 1;
}

/// A track or a platform may be laid through a rope when it continues one beside it.
bool ContinuesThroughRope(int type, int x, int y) {
    // Only left and right count. A track needs a track beside it, while a platform of any type
    // continues any other.
    for (const Tile side : {Main::tile(x - 1, y), Main::tile(x + 1, y)}) {
        if (side.active() && ((type == TileID::MinecartTrack && side.type() == type) ||
                              (TileID::Sets::Platforms[type] && TileID::Sets::Platforms[side.type()]))) {
            return true;
        }
    }
    return false;
}

// Stalactite is one type for growths that hang and growths that stand, so its frameY decides; the
// caller passes the rows that belong to its side of the block.
void BreakIfGrowingFromBlock(int x, int y, const Main::PerTile<bool>& growths, Array<int, 3> stalactiteFrames) {
    const Tile tile = Main::tile(x, y);
    if (tile.active() &&
        (growths[tile.type()] || (tile.type() == TileID::Stalactite && stalactiteFrames.Contains(tile.frameY())))) {
        KillTile(x, y);
    }
}

// Has to run while the block still has its old type. The margin of 2 keeps the rows above and
// below inside the world.
void ReplaceTile_EliminateNaturalExtras(int x, int y) {
    if (!InWorld(x, y, 2)) {
        return;
    }
    BreakIfGrowingFromBlock(x, y - 1, TileID::Sets::ReplaceTileBreakUp, {36, 54, 90});
    BreakIfGrowingFromBlock(x, y + 1, TileID::Sets::ReplaceTileBreakDown, {0, 18, 72});
}

// Writes all the cells before framing the first, so that no cell is framed while its neighbours
// still belong to the old object.
void ReplaceTile_DoActualReplacement_Area(int type, int style, int left, int top, int width, int height) {
    for (int column = 0; column < width; ++column) {
        for (int row = 0; row < height; ++row) {
            const Tile tile = Main::tile(left + column, top + row);
            tile.type(type);
            // Styles lie side by side: style 2 of an object 2 wide starts 2 * 2 = 4 pitches along,
            // and its second column is at 5.
            tile.SetFrameXY((style * width + column) * kFramePitch, row * kFramePitch);
            tile.ClearBlockPaintAndCoating();
        }
    }
    for (int column = 0; column < width; ++column) {
        for (int row = 0; row < height; ++row) {
            SquareTileFrame(left + column, top + row);
        }
    }
}

void ReplaceTile_DoActualReplacement_Single(int type, int style, int x, int y, Tile tile) {
    ReplaceTile_EliminateNaturalExtras(x, y);
    // Must be read before the type is written, because Tile is a handle on the cell and not a copy
    // of it.
    const bool wasPlatform = TileID::Sets::Platforms[tile.type()];
    tile.type(type);
    // Other single tiles make no use of `style`.
    if (TileID::Sets::Platforms[type]) {
        tile.frameY(style * kFramePitch);
    } else if (type == TileID::Torches) {
        tile.frameY(style * kTorchPitch);
    }
    tile.ClearBlockPaintAndCoating();
    // Stairs stay stairs, even where no hammer could shape them.
    if (!(wasPlatform && TileID::Sets::Platforms[type]) && !CanPoundTile(x, y)) {
        tile.slope(0);
        tile.halfBrick(false);
    }
    PaintFestiveSand(tile);
    SquareTileFrame(x, y);
}

void ReplaceTIle_DoActualReplacement(int type, int style, int x, int y, Tile tile) {
    // A chest can only replace a chest, so testing the new type also tells that a chest lies here.
    // The switch is hit before the old chest's cells are overwritten.
    if (ReplaceTile_IsValidChest(type) && IsChestRigged(x, y) && Main::LogicHost()) {
        Wiring::HitSwitch(x, y);
        Send(NetMessage::SwitchHit{.cell = {x, y}});
    }
    // An area is filled to the right and down from (x, y), which must already be the object's
    // top-left cell.
    if (const int width = WidthOf(type); width > 1) {
        ReplaceTile_DoActualReplacement_Area(type, style, x, y, width, kObjectHeight);
    } else {
        ReplaceTile_DoActualReplacement_Single(type, style, x, y, tile);
    }
}

} // namespace

bool ReplaceTile_IsValidSolid(int type) {
    return Main::tileSolid[type] && !Main::tileSolidTop[type] &&
           (Main::tileRope[type] || !Main::tileFrameImportant[type]);
}

bool ReplaceTile_IsValidPlatform(int type) {
    return TileID::Sets::Platforms[type];
}

bool ReplaceTile_IsValidTorch(int type) {
    return type == TileID::Torches;
}

bool ReplaceTile_IsValidCampfire(int type) {
    return type == TileID::Campfire;
}

bool ReplaceTile_IsValidChest(int type) {
    return TileID::Sets::BasicChest[type];
}

bool ReplaceTile_IsValidDresser(int type) {
    return TileID::Sets::BasicDresser[type];
}

// Reads the old type without asking whether the cell is active, so the caller has to rule out
// empty cells, as ReplaceTile does.
bool WouldTileReplacementWork(int attemptingToReplaceWith, int x, int y) {
    const int type = attemptingToReplaceWith;
    const Tile old = Main::tile(x, y);
    // The range comes first because the type is an index into the tables that follow.
    if (type < 0 || type >= TileID::Count || type == TileID::AshGrass || TileID::Sets::Conversion::Grass[type]) {
        return false;
    }
    if (Main::tileRope[old.type()] && InWorld(x, y, 2) && ContinuesThroughRope(type, x, y)) {
        return true;
    }
    const auto bothAre = [&](auto isOfClass) { return isOfClass(type) && isOfClass(old.type()); };
    // Blocks and platforms share one predicate and so mix freely. A torch for a platform fails, as
    // no single predicate holds for both.
    return bothAre([](int each) { return ReplaceTile_IsValidSolid(each) || ReplaceTile_IsValidPlatform(each); }) ||
           bothAre(ReplaceTile_IsValidTorch) || bothAre(ReplaceTile_IsValidCampfire) ||
           (bothAre(ReplaceTile_IsValidChest) && !Chest::IsLocked(old)) || bothAre(ReplaceTile_IsValidDresser);
}

bool IsTileReplacable(int x, int y) {
    // The top row has no cell above it to ask.
    if (y <= 0) {
        return true;
    }
    const Tile tile = Main::tile(x, y);
    const Tile above = Main::tile(x, y - 1);
    if (!tile.IsLoaded() || !above.IsLoaded()) {
        return false;
    }
    if (!above.active()) {
        return true;
    }
    // These two refuse even above a tile of their own type, because they are tested before the
    // types are compared.
    if (above.type() == TileID::Cactus || above.type() == TileID::FallenLog) {
        return false;
    }
    if (!TileID::Sets::PreventsTileReplaceIfOnTopOfIt[above.type()] || above.type() == tile.type()) {
        return true;
    }
    // A trunk holds its ground in place, but a branch or top that happens to be above does not.
    if (TileID::Sets::IsATreeTrunk[above.type()]) {
        return TreeShape::IsBranchOrTop(above);
    }
    return above.type() == TileID::PalmTree && !TreeShape::IsPalmFoot(above);
}

bool WouldTileReplacementBeBlockedByLiquid(int x, int y, int liquidType) {
    return std::ranges::any_of(Array{Main::tile(x - 1, y), Main::tile(x + 1, y), Main::tile(x, y - 1)},
                               [&](Tile tile) { return tile.liquid() > 0 && tile.liquidType() == liquidType; });
}

// The width comes from the tile that lies there. A chest cell 5 pitches along has 5 % 2 = 1 and
// moves one to the left; a dresser cell has 5 % 3 = 2 and moves two.
void MoveReplaceTileAnchor(int& x, int& y, int, Tile t) {
    if (const int width = WidthOf(t.type()); width > 1) {
        x -= t.frameX() / kFramePitch % width;
        y -= t.frameY() / kFramePitch % kObjectHeight;
    }
}

bool ReplaceTile(int x, int y, int targetType, int targetStyle) {
    const Tile tile = Main::tile(x, y);
    // An empty cell reads as dirt, and would drop some.
    if (!tile.active() || !WouldTileReplacementWork(targetType, x, y) || !IsTileReplacable(x, y)) {
        return false;
    }
    MoveReplaceTileAnchor(x, y, targetType, tile);
    // Dust, sounds and drops all read the old tile, so they must come before the replacement
    // overwrites it.
    for (int count = KillTile_GetTileDustAmount(false, tile); count > 0; --count) {
        KillTile_MakeTileDust(x, y, tile);
    }
    KillTile_PlaySounds(x, y, false, tile);
    KillTile_DropItems(x, y, tile, true);
    AttemptFossilShattering(x, y, tile, false);
    ReplaceTIle_DoActualReplacement(targetType, targetStyle, x, y, tile);
    return true;
}

bool TryKillingReplaceableTile(int x, int y, int tileType) {
    const Tile tile = Main::tile(x, y);
    const int old = tile.type();
    const bool isSoft = Main::tileCut[old] || TileID::Sets::BreakableWhenPlacing[old] ||
                        Array{TileID::WaterDrip, TileID::LavaDrip, TileID::HoneyDrip, TileID::SandDrip}.Contains(old);
    if (!InWorld(x, y, 2) || !tile.active() || !isSoft || old == tileType) {
        return false;
    }
    // On these three, a tile gives way only to a herb, and only if it is a weed or a herb ready
    // for harvest.
    if (Array{TileID::ClayPot, TileID::PlanterBox, TileID::RockGolemHead}.Contains(Main::tile(x, y + 1).type())) {
        const bool isWeed = old == TileID::Plants || old == TileID::Plants2;
        if (!Main::tileAlch[tileType] || !(isWeed || IsHarvestableHerbWithSeed(old, tile.frameX() / kFramePitch))) {
            return false;
        }
    }
    KillTile(x, y);
    // The handle follows the cell, so this asks whether KillTile really emptied it; the edit is
    // sent only then.
    if (!tile.active()) {
        SendTileEdit(TileEdit::KillTile, x, y);
    }
    return true;
}

} // namespace sod::WorldGen
