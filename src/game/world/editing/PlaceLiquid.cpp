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
/// Most of the world is dry, and so many cells are skipped at once.
constexpr int kStretch = 64;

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
    // Inside a lake the amounts alone tell that there is nothing to do.
    if (below.liquid() != kFull && !Blocks(below)) {
        unsettled = below.liquid() <= kNearlyFull;
        below.liquid(unsettled ? below.liquid() : kFull);
    }
    for (const Tile side : {left, right}) {
        unsettled = unsettled || (side.liquid() != tile.liquid() && !Blocks(side));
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

void CheckCell(int x, int y) {
    const Tile tile = Main::tile(x, y);
    tile.checkingLiquid(false);
    if (tile.liquid() == 0) {
        return;
    }
    if (Blocks(tile)) {
        tile.liquid(0);
        return;
    }
    if (tile.active() && (tile.lava() ? TileObjectData::CheckLavaDeath(tile) : TileObjectData::CheckWaterDeath(tile))) {
        KillTile(x, y);
    }
    WakeIfUnsettled(x, y, tile);
}

/// Whether the cells from an index on hold no liquid, nor are marked as moving.
bool IsDryStretch(int first, int count) {
    int wet = 0;
    for (int index = first; index < first + count; ++index) {
        wet |= TileData::TileLiquid[index] | (TileData::TileSeachUID[index] & TileData::kCheckingLiquidBit);
    }
    return wet == 0;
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
    const int right = Min(Main::maxTilesX - 1, TileData::Width());
    const int bottom = Min(Main::maxTilesY - 1, TileData::Height());
    for (int x = 1; x < right; ++x) {
        for (int end = bottom; end > 1; end -= kStretch) {
            const int start = Max(end - kStretch, 1);
            if (!IsDryStretch(TileData::IndexOf(x, start), end - start)) {
                for (int y = end - 1; y >= start; --y) {
                    CheckCell(x, y);
                }
            }
        }
    }
}

} // namespace sod::WorldGen
