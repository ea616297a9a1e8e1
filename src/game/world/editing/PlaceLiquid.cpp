/*
 * Pours, empties and merges liquid in single cells, and hands a whole world to the liquid
 * simulation. PlaceLiquid serves one cell: it tops up a liquid of the same type, or passes a
 * meeting of two types to MergeIntoBlock, which puts a block in their place; PourBeside spreads an
 * amount over the neighbours through it. WaterCheck resets the simulation's queues and goes over
 * the columns twice: first on several cores, only reading, to mark calm stretches, then in order
 * through CheckCell, which changes cells and queues those that can still flow.
 */
#include "game/world/editing/PlaceLiquid.h"

#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "engine/Parts.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"

namespace sod::WorldGen {
namespace {

using LiquidCells::Blocks;
using LiquidCells::kFull;

/// A cell that holds more than this is simply filled up.
constexpr int kNearlyFull = 250;
/// Most of the world is dry, and so many cells are skipped at once.
constexpr int kStretch = 64;
constexpr int kCores = 8;

// The order matters: the cell is read only after the bounds test has passed.
bool CanHoldLiquid(int x, int y) {
    return InWorld(x, y, LiquidCells::kEdge) && Main::tile(x, y).IsLoaded() && !Blocks(Main::tile(x, y));
}

void MergeIntoBlock(int x, int y, Tile tile, int poured) {
    // Read before the clear below, because both the choice of block and the network message need
    // the type that was there.
    const int present = tile.liquidType();
    int block = TileID::Obsidian;
    int mergedLiquid = 0;
    Liquid::GetLiquidMergeTypes(poured, block, mergedLiquid, present == LiquidID::Water, present == LiquidID::Lava,
                                present == LiquidID::Honey, present == LiquidID::Shimmer);
    tile.Clear(TileDataType::Liquid);
    PlaceTile(x, y, block, true);
    SquareTileFrame(x, y);
    if (Main::netMode != Main::kSinglePlayer) {
        // The square is centred on the cell: for (100, 50) it covers 99 to 101 by 49 to 51, so
        // neighbours that were framed anew go along.
        NetMessage::SendTileSquare(-1, x - 1, y - 1, 3, 3, GetLiquidChangeType(poured, present));
    }
}

/// Whether the liquid of a cell has somewhere to go, or something to merge with.
bool IsUnsettled(int x, int y, Tile tile) {
    // The neighbours are read without a bounds test, so callers must keep one cell from the edge.
    // WaterCheck does, by starting at 1 and stopping short of maxTilesX - 1 and maxTilesY - 1.
    const Tile left = Main::tile(x - 1, y);
    const Tile right = Main::tile(x + 1, y);
    const Tile below = Main::tile(x, y + 1);
    // Inside a lake the amounts alone tell that there is nothing to do.
    bool unsettled = below.liquid() != kFull && !Blocks(below);
    for (const Tile side : {left, right}) {
        unsettled = unsettled || (side.liquid() != tile.liquid() && !Blocks(side));
    }
    // Level amounts would hide a meeting: full lava beside full water differs only in type. Lava
    // therefore looks at the type on all four sides, above included.
    if (tile.lava()) {
        for (const Tile other : {left, right, Main::tile(x, y - 1), below}) {
            unsettled = unsettled || (other.liquid() > 0 && !other.lava());
        }
    }
    return unsettled;
}

/// Returns whether a tile was in the way of the liquid, which may have destroyed it.
bool CheckCell(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // The mark goes even from a dry cell. WaterCheck has emptied the queues, so an old mark would
    // stand for an entry that no longer exists.
    tile.checkingLiquid(false);
    if (tile.liquid() == 0) {
        return false;
    }
    if (Blocks(tile)) {
        tile.liquid(0);
        return false;
    }
    const bool dies = tile.active() && LiquidCells::Ruins(x, y);
    if (dies) {
        KillTile(x, y);
    }
    // This comes before IsUnsettled, which takes anything but kFull below as room to flow. A cell
    // of 251 below is raised and no longer keeps this one awake; one of 250 still does.
    if (const Tile below = Main::tile(x, y + 1); below.liquid() > kNearlyFull && !Blocks(below)) {
        below.liquid(kFull);
    }
    if (IsUnsettled(x, y, tile)) {
        Liquid::AddWater(x, y);
    }
    return dies;
}

/// Whether the cells from an index on hold no liquid, nor are marked as moving.
bool IsDryStretch(int first, int count) {
    // The loop runs over the raw arrays and has no early exit, only one test at the end. It relies
    // on the cells of a column lying next to each other.
    int wet = 0;
    for (int index = first; index < first + count; ++index) {
        wet |= TileData::TileLiquid[index] | (TileData::TileSeachUID[index] & TileData::kCheckingLiquidBit);
    }
    return wet == 0;
}

/// Whether CheckCell would change nothing there, even after it has changed the amounts of other cells.
bool IsCalm(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int amount = tile.liquid();
    // Two neighbours of 252 are level now, but not once CheckCell has raised one of them to kFull.
    // Amounts between kNearlyFull and kFull thus never count as calm, nor does liquid in a cell
    // with a tile.
    return !tile.checkingLiquid() &&
           (amount == 0 || (!tile.active() && (amount <= kNearlyFull || amount == kFull) && !IsUnsettled(x, y, tile)));
}

// Runs on several cores at once, so nothing called from here may write to the world.
bool IsCalmStretch(int x, int start, int end) {
    if (!IsDryStretch(TileData::IndexOf(x, start), end - start)) {
        for (int y = start; y < end; ++y) {
            if (!IsCalm(x, y)) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

void PourBeside(Point cell, int type, int amount) {
    // With 100 to pour and 60 missing above, 60 go up and 40 to the left; what the fourth cell
    // cannot take is lost. Cells with another liquid are passed over, so no neighbour turns into a
    // block. All four must lie in the world, as they are read before PlaceLiquid tests them.
    for (const Point way : {Point(0, -1), Point(-1, 0), Point(1, 0), Point(0, 1)}) {
        const auto [x, y] = cell + way;
        const Tile tile = Main::tile(x, y);
        const int present = tile.liquid();
        if (!Blocks(tile) && (present == 0 || tile.liquidType() == type)) {
            const int share = Min(amount, kFull - present);
            PlaceLiquid(x, y, ToByte(type), ToByte(share));
            amount -= share;
        }
    }
}

bool EmptyLiquid(int x, int y) {
    if (!CanHoldLiquid(x, y)) {
        return false;
    }
    Main::tile(x, y).Clear(TileDataType::Liquid);
    SquareTileFrame(x, y, false);
    NetMessage::sendWater(x, y);
    return true;
}

bool PlaceLiquid(int x, int y, std::uint8_t liquidType, std::uint8_t amount) {
    if (!CanHoldLiquid(x, y)) {
        return false;
    }
    const Tile tile = Main::tile(x, y);
    // The types are compared only when there is liquid, since a dry cell takes any type. In a
    // merge the poured amount plays no part.
    if (tile.liquid() > 0 && tile.liquidType() != liquidType) {
        MergeIntoBlock(x, y, tile, liquidType);
        return true;
    }
    tile.liquidType(liquidType);
    // The sum is an int, so 200 + 100 makes 300 and is cut to kFull instead of wrapping round to
    // 44.
    tile.liquid(Min(tile.liquid() + amount, kFull));
    SquareTileFrame(x, y);
    if (Main::netMode != Main::kSinglePlayer) {
        NetMessage::sendWater(x, y);
    }
    return true;
}

TileChangeType GetLiquidChangeType(int liquidType, int otherLiquidType) {
    const auto meet = [&](int first, int second) {
        return (liquidType == first && otherLiquidType == second) || (liquidType == second && otherLiquidType == first);
    };
    if (meet(LiquidID::Lava, LiquidID::Water)) {
        return TileChangeType::LavaWater;
    }
    if (meet(LiquidID::Honey, LiquidID::Water)) {
        return TileChangeType::HoneyWater;
    }
    if (meet(LiquidID::Honey, LiquidID::Lava)) {
        return TileChangeType::HoneyLava;
    }
    if (meet(LiquidID::Shimmer, LiquidID::Water)) {
        return TileChangeType::ShimmerWater;
    }
    if (meet(LiquidID::Shimmer, LiquidID::Lava)) {
        return TileChangeType::ShimmerLava;
    }
    if (meet(LiquidID::Shimmer, LiquidID::Honey)) {
        return TileChangeType::ShimmerHoney;
    }
    // Two equal types end up here as well.
    return TileChangeType::None;
}

void PlayLiquidChangeSound(TileChangeType eventType, int x, int y, int count) {
    constexpr int kShimmerSplashStyle = 4;
    const Point centre(x * kTileSize + count * 8, y * kTileSize + count * 8);
    switch (eventType) {
    case TileChangeType::LavaWater:
        SoundEngine::PlaySound(SoundID::LiquidsWaterLava, centre.X, centre.Y);
        break;
    case TileChangeType::HoneyWater:
        SoundEngine::PlaySound(SoundID::LiquidsHoneyWater, centre.X, centre.Y);
        break;
    case TileChangeType::HoneyLava:
        SoundEngine::PlaySound(SoundID::LiquidsHoneyLava, centre.X, centre.Y);
        break;
    case TileChangeType::ShimmerWater:
    case TileChangeType::ShimmerLava:
    case TileChangeType::ShimmerHoney:
        SoundEngine::PlaySound(SoundID::Splash, centre.X, centre.Y, kShimmerSplashStyle);
        break;
    case TileChangeType::None:
        break;
    }
}

void WaterCheck() {
    Liquid::tilesIgnoreWater(true);
    const ScopeGuard restore([] { Liquid::tilesIgnoreWater(false); });
    Liquid::numLiquid = 0;
    LiquidBuffer::numLiquidBuffer = 0;
    const int right = Min(Main::maxTilesX - 1, TileData::Width());
    const int bottom = Min(Main::maxTilesY - 1, TileData::Height());
    // Rounded up, so that a short rest has its slot too: a bottom of 150 gives 3.
    const int stretches = bottom / kStretch + 1;

    // Several cores look for the calm stretches, which are nearly all. The others are then checked in order.
    std::vector<std::uint8_t> calm(static_cast<std::size_t>(Max(right, 0)) * stretches);
    // Both passes use this walk, so a slot means the same stretch in each. A bottom of 150 gives
    // 86 to 149, 22 to 85 and 1 to 21.
    const auto forStretches = [&](int x, auto visit) {
        std::size_t index = static_cast<std::size_t>(x) * stretches;
        for (int end = bottom; end > 1; end -= kStretch) {
            visit(calm[index++], Max(end - kStretch, 1), end);
        }
    };
    // Each part writes only the slots of its own columns. A slot is a whole byte, so cores never
    // write to the same memory, as they could with packed bits.
    engine::OnSeveralCores(kCores, [&](std::size_t part) {
        const int share = right / kCores + 1;
        const int first = ToInt(part) * share;
        for (int x = Max(first, 1); x < Min(first + share, right); ++x) {
            forStretches(x, [x](std::uint8_t& isCalm, int start, int end) { isCalm = IsCalmStretch(x, start, end); });
        }
    });
    bool hasDestroyed = false;
    for (int x = 1; x < right; ++x) {
        forStretches(x, [&](std::uint8_t isCalm, int start, int end) {
            // Where a tile has gone, liquid that was calm may have found a way.
            if (!isCalm || (hasDestroyed && !IsDryStretch(TileData::IndexOf(x, start), end - start))) {
                for (int y = end - 1; y >= start; --y) {
                    // The bitwise form calls CheckCell for each cell; a short-circuiting || would
                    // skip the rest once a tile has been destroyed.
                    hasDestroyed |= CheckCell(x, y);
                }
            }
        });
    }
}

} // namespace sod::WorldGen
