#include "game/world/editing/PlaceLiquid.h"

#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/net/NetMessage.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::WorldGen {
namespace {

using LiquidCells::Blocks;
using LiquidCells::kFull;

/// A cell that holds more than this is simply filled up.
constexpr int kNearlyFull = 250;
constexpr int kStripWidth = 16;

bool CanHoldLiquid(int x, int y) {
    return InWorld(x, y) && Main::tile(x, y).IsLoaded() && !Blocks(Main::tile(x, y));
}

void MergeIntoBlock(int x, int y, Tile tile, int poured) {
    const int present = tile.liquidType();
    int block = TileID::Obsidian;
    int mergedLiquid = 0;
    Liquid::GetLiquidMergeTypes(poured, block, mergedLiquid, present == LiquidID::Water, present == LiquidID::Lava,
                                present == LiquidID::Honey, present == LiquidID::Shimmer);
    tile.Clear(TileDataType::Liquid);
    PlaceTile(x, y, block, true);
    SquareTileFrame(x, y);
    if (Main::netMode != Main::kSinglePlayer) {
        NetMessage::SendTileSquare(-1, x - 1, y - 1, 3, 3, GetLiquidChangeType(poured, present));
    }
}

void WakeIfUnsettled(int x, int y, Tile tile) {
    const Tile left = Main::tile(x - 1, y);
    const Tile right = Main::tile(x + 1, y);
    const Tile below = Main::tile(x, y + 1);
    bool unsettled = false;
    if (!Blocks(below) && below.liquid() > kNearlyFull) {
        below.liquid(kFull);
    } else if (!Blocks(below)) {
        unsettled = true;
    }
    for (const Tile side : {left, right}) {
        unsettled = unsettled || (!Blocks(side) && side.liquid() != tile.liquid());
    }
    if (tile.lava()) {
        for (const Tile other : {left, right, Main::tile(x, y - 1), below}) {
            unsettled = unsettled || (other.liquid() > 0 && !other.lava());
        }
    }
    if (unsettled) {
        Liquid::AddWater(x, y);
    }
}

/// Returns whether the liquid has destroyed a tile.
bool CheckCell(int x, int y) {
    const Tile tile = Main::tile(x, y);
    tile.checkingLiquid(false);
    if (tile.liquid() == 0) {
        return false;
    }
    if (Blocks(tile)) {
        tile.liquid(0);
        return false;
    }
    const bool dies =
        tile.active() && (tile.lava() ? TileObjectData::CheckLavaDeath(tile) : TileObjectData::CheckWaterDeath(tile));
    if (dies) {
        KillTile(x, y);
    }
    WakeIfUnsettled(x, y, tile);
    return dies;
}

/// The rows of a strip, bottom first, in which some cell holds liquid or is marked as moving.
List<int> WetRows(int left, int right) {
    List<int> rows;
    right = Min(right, TileData::Width());
    for (int y = Min(Main::maxTilesY - 2, TileData::Height() - 1); y >= 1; --y) {
        int wet = 0;
        for (int index = left + y * TileData::Width(), end = index + right - left; index < end; ++index) {
            wet |= TileData::TileLiquid[index] | (TileData::TileSeachUID[index] & TileData::kCheckingLiquidBit);
        }
        if (wet != 0) {
            rows.Add(y);
        }
    }
    return rows;
}

/// The order of the cells decides how liquid settles, so this goes up each column, although rows are quicker to read.
void CheckStrip(int left, int right) {
    List<int> rows = WetRows(left, right);
    for (int x = left; x < right; ++x) {
        for (int next = 0; next < rows.Count();) {
            const int y = rows[next++];
            if (CheckCell(x, y)) {
                // What breaks may spill liquid into a row that was dry.
                rows = WetRows(x, right);
                next = ToInt(std::ranges::upper_bound(rows, y, std::greater()) - rows.begin());
            }
        }
    }
}

} // namespace

bool EmptyLiquid(int x, int y) {
    if (!CanHoldLiquid(x, y)) {
        return false;
    }
    Main::tile(x, y).Clear(TileDataType::Liquid);
    SquareTileFrame(x, y, false);
    if (Main::NetClientOnly()) {
        NetMessage::sendWater(x, y);
    }
    return true;
}

bool PlaceLiquid(int x, int y, std::uint8_t liquidType, std::uint8_t amount) {
    if (!CanHoldLiquid(x, y)) {
        return false;
    }
    const Tile tile = Main::tile(x, y);
    if (tile.liquid() > 0 && tile.liquidType() != liquidType) {
        MergeIntoBlock(x, y, tile, liquidType);
        return true;
    }
    tile.liquidType(liquidType);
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
    return TileChangeType::None;
}

void PlayLiquidChangeSound(TileChangeType eventType, int x, int y, int count) {
    constexpr int kShimmerSplashStyle = 4;
    const Point centre(x * 16 + count * 8, y * 16 + count * 8);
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
    for (int left = 1; left < Main::maxTilesX - 1; left += kStripWidth) {
        CheckStrip(left, Min(left + kStripWidth, Main::maxTilesX - 1));
    }
}

} // namespace sod::WorldGen
