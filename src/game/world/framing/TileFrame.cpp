#include "game/world/framing/TileFrame.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/localization/LegacyTexts.h"
#include "framework/services/NetMode.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldInfo.h"
#include "game/world/editing/FallingBlocks.h"
#include "game/world/editing/KillTile.h"
#include "game/world/framing/BrokenCells.h"
#include "game/world/framing/Framing.h"
#include "game/world/framing/MapTileUpdates.h"
#include "game/world/framing/Neighbourhood.h"
#include "game/world/growth/Plants.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/OneCell.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Cells.h"

namespace sod::WorldGen {
namespace {

/// The cells this close to the world's edge are never framed.
constexpr int kUnframedBorder = 5;
/// How far a change of picture may ripple from block to block.
constexpr int kMaxReframeDepth = 24;
/// How deeply framing may nest for any reason. A collapse, of a vine or a dune, is as deep as it is large, so beyond
/// this depth its cells wait until the stack has unwound.
constexpr int kMaxFramingDepth = 128;
/// How many objects, vines and cacti one call may check; the greatest collapses take some dozens. A damaged object may
/// hold out when it is broken, and would be framed and broken for ever.
constexpr int kMostObjectChecks = 1000;
/// What each cell of a range adds to that, so that a field of them does not wear it out again and again.
constexpr int kObjectChecksForCell = 30;
/// The fourth variant of a large pattern lies this far below the third.
constexpr int kLargePatternOffsetY = 90;

struct FrameRequest {
    int x = 0;
    int y = 0;
    bool resetFrame = false;
    bool noBreak = false;
    int waitingBlocks = 0;
};

int framingDepth = 0;
int objectChecks = 0;
int mostObjectChecks = kMostObjectChecks;
std::vector<FrameRequest> postponedCells;

constexpr auto kSelfFraming = TileID::Sets::Factory.CreateBoolSet(
    {TileID::AmethystGemsparkOff, TileID::TopazGemsparkOff, TileID::SapphireGemsparkOff, TileID::EmeraldGemsparkOff,
     TileID::RubyGemsparkOff, TileID::DiamondGemsparkOff, TileID::AmberGemsparkOff, TileID::AmethystGemspark,
     TileID::TopazGemspark, TileID::SapphireGemspark, TileID::EmeraldGemspark, TileID::RubyGemspark,
     TileID::DiamondGemspark, TileID::AmberGemspark, TileID::CrystalBlock, TileID::SillyBalloonPink,
     TileID::SillyBalloonPurple, TileID::SillyBalloonGreen});

struct VineKind {
    int vine;
    Array<int, 2> grounds;
};

constexpr VineKind kVines[] = {
    {TileID::VineFlowers, {TileID::Grass, TileID::LeafBlock}},
    {TileID::Vines, {TileID::Grass, TileID::LeafBlock}},
    {TileID::CrimsonVines, {TileID::CrimsonGrass, TileID::CrimsonJungleGrass}},
    {TileID::CorruptVines, {TileID::CorruptGrass, TileID::CorruptJungleGrass}},
    {TileID::JungleVines, {TileID::JungleGrass, TileID::JungleGrass}},
    {TileID::HallowedVines, {TileID::HallowedGrass, TileID::HallowedGrass}},
    {TileID::MushroomVines, {TileID::MushroomGrass, TileID::MushroomGrass}},
    {TileID::AshVines, {TileID::AshGrass, TileID::AshGrass}},
};

bool IsAllLoaded(Rectangle cells) {
    const int right = Min(cells.Right(), Main::maxTilesX) - 1;
    const int bottom = Min(cells.Bottom(), Main::maxTilesY) - 1;
    const int left = Max(cells.X, 0);
    const int top = Max(cells.Y, 0);
    // What has not come is far larger than an object, so it covers a corner.
    return Main::tile(left, top).IsLoaded() && Main::tile(right, top).IsLoaded() &&
           Main::tile(left, bottom).IsLoaded() && Main::tile(right, bottom).IsLoaded();
}

/// The cells of the tile's whole object.
Rectangle CellsOf(int i, int j, Tile tile) {
    const TileObjectData* object = TileObjectData::GetTileData(tile);
    // Some records say nothing of the picture.
    if (object == nullptr || object->CoordinateFullWidth() == 0 || object->CoordinateFullHeight() == 0) {
        return {i, j, 1, 1};
    }
    const int column = tile.frameX() % object->CoordinateFullWidth() / kFrameStep;
    const int row = Min(tile.frameY() % object->CoordinateFullHeight() / kFrameStep, object->Height - 1);
    return {i - column, j - row, object->Width, object->Height};
}

/// The cells of the tile's whole object and the ring around them.
Rectangle Surroundings(int i, int j, Tile tile) {
    Rectangle cells = CellsOf(i, j, tile);
    if (Main::tileFrameImportant[tile.type()] && TileObjectData::GetTileData(tile) == nullptr) {
        // Piles, icicles and the like have no record, and are up to three cells wide.
        cells.Inflate(2, 2);
    }
    cells.Inflate(1, 1);
    return cells;
}

/// A client gets the world in parts. Nothing may break there for want of a neighbour that has not come yet.
bool HasUnknownNeighbour(int i, int j, Tile tile) {
    constexpr int kReach = 10;
    return Main::NetClientOnly() && !IsAllLoaded({i - kReach, j - kReach, 2 * kReach, 2 * kReach}) &&
           !IsAllLoaded(Surroundings(i, j, tile));
}

bool MayBreak(int i, int j, Tile tile) {
    return !BrokenCells::areLeftToHost && !HasUnknownNeighbour(i, j, tile);
}

/// Frames an object, or breaks it.
void CheckObject(int i, int j, Tile tile, int type) {
    const std::tuple before(tile.type(), tile.frameX(), tile.frameY());
    Framing::CheckFrameImportantTile(i, j, tile, type);
    if (tile.active() && before != std::tuple(tile.type(), tile.frameX(), tile.frameY())) {
        // A lever turns from the floor to the wall as a whole.
        Cells::ForArea(CellsOf(i, j, tile), BrokenCells::Note);
    }
}

/// The vine that hangs from a type of tile. Both kinds of forest vine are at home under grass and leaves.
int VineCalledFor(int vine, int above) {
    if (above == TileID::LeafBlock) {
        return vine;
    }
    if (above == TileID::Grass || above == TileID::Vines) {
        return vine == TileID::VineFlowers ? vine : TileID::Vines;
    }
    for (const VineKind& kind : kVines) {
        if (above == kind.vine || kind.grounds.Contains(above)) {
            return kind.vine;
        }
    }
    return vine;
}

/// Makes a vine match what it hangs from, or breaks it; true when it became another kind.
bool AdaptVine(int i, int j, Tile tile, int vine) {
    const Tile support = Main::tile(i, j - 1);
    const int above = support.nactive() && !support.bottomSlope() ? support.type() : Framing::kNone;
    if (above == vine) {
        return false;
    }
    if (const int wanted = VineCalledFor(vine, above); wanted != vine) {
        tile.type(wanted);
        BrokenCells::Note(i, j);
        SquareTileFrame(i, j, true);
        return true;
    }
    const auto kind = std::ranges::find(kVines, vine, &VineKind::vine);
    if (kind != std::end(kVines) ? !kind->grounds.Contains(above) : above == Framing::kNone) {
        KillTile(i, j);
    }
    return false;
}

void ClearRemains(Tile emptyCell) {
    emptyCell.sTileHeader(emptyCell.sTileHeader() & ~(Tile::kPaintMask | Tile::kHalfBrickBit | Tile::kSlopeMask));
    emptyCell.bTileHeader3(emptyCell.bTileHeader3() & ~(Tile::kInvisibleBlockBit | Tile::kFullbrightBlockBit));
}

int ChooseVariant(const FrameRequest& request, Tile tile, int type) {
    if (request.resetFrame) {
        tile.frameNumber(genRand().Next(0, 3));
    }
    switch (Main::tileLargeFrames[type]) {
    case 1:
        return Framing::WidePatternVariant(request.x, request.y);
    case 2:
        return Framing::SquarePatternVariant(request.x, request.y);
    default:
        return tile.frameNumber();
    }
}

void ReframeNeighbours(int i, int j) {
    const ScopedValue depth(tileReframeCount, tileReframeCount + 1);
    if (tileReframeCount > kMaxReframeDepth) {
        return;
    }
    const std::tuple flags(mergeUp, mergeDown, mergeLeft, mergeRight);
    // Pictures are not sent, so a guest's changes ripple otherwise than its host's, and nothing may break by it there.
    const bool noBreak = Main::NetClientOnly();
    TileFrame(i - 1, j, false, noBreak);
    TileFrame(i + 1, j, false, noBreak);
    TileFrame(i, j - 1, false, noBreak);
    TileFrame(i, j + 1, false, noBreak);
    std::tie(mergeUp, mergeDown, mergeLeft, mergeRight) = flags;
}

void FrameBlock(const FrameRequest& request, Tile tile, int type) {
    const int i = request.x;
    const int j = request.y;
    const Point oldFrame(tile.frameX(), tile.frameY());
    Framing::Neighbourhood block = Framing::ReadNeighbourhood(i, j, type);
    block.waitingBlocks = request.waitingBlocks;

    mergeUp = mergeDown = mergeLeft = mergeRight = false;
    const int variant = ChooseVariant(request, tile, type);
    Framing::ApplyMergeRules(block);
    mergeUp = mergeDown = mergeLeft = mergeRight = false;
    Point frame = Framing::ChooseBlockFrame(block).Variant(Min(variant, 2));
    if (variant == 3) {
        frame.Y += kLargePatternOffsetY;
    }
    tile.SetFrameXY(frame.X, frame.Y);

    if (TileID::Sets::IsVine[type] && MayBreak(i, j, tile) && objectChecks++ < mostObjectChecks &&
        AdaptVine(i, j, tile, type)) {
        return;
    }
    if (!noTileActions && TileID::Sets::Falling[type] && tile.active()) {
        SpawnFallingBlockProjectile(i, j, tile, Main::tile(i, j - 1), type);
    }
    if (frame.X != oldFrame.X && frame.Y != oldFrame.Y && oldFrame.X >= 0 && oldFrame.Y >= 0) {
        ReframeNeighbours(i, j);
    }
}

void TileFrameDoWork(const FrameRequest& request, Tile tile) {
    const int i = request.x;
    const int j = request.y;
    if (!tile.active()) {
        ClearRemains(tile);
    }
    if (Main::LogicHost() && !noLiquidCheck && tile.liquid() > 0) {
        Liquid::AddWater(i, j);
    }
    if (!tile.active()) {
        return;
    }

    const int type = Main::tileStone[tile.type()] ? TileID::Stone : tile.type();
    if (Main::tileFrameImportant[tile.type()]) {
        if ((!request.noBreak || type == TileID::Torches) && MayBreak(i, j, tile) &&
            objectChecks++ < mostObjectChecks) {
            CheckObject(i, j, tile, type);
        }
    } else if (kSelfFraming[type]) {
        Framing::SelfFrame8Way(i, j, tile, request.resetFrame);
    } else if (type == TileID::Cactus && !Main::tileSolid[type]) {
        if (!HasUnknownNeighbour(i, j, tile) && objectChecks++ < mostObjectChecks) {
            CactusFrame(i, j);
        }
    } else if (type == TileID::WaterCandle && !Main::tileSolid[type]) {
        CheckOnTable1x1(i, j, type);
    } else {
        FrameBlock(request, tile, type == TileID::DirtiestBlock ? TileID::Dirt : type);
    }
}

void FrameCell(const FrameRequest& request) {
    const int i = request.x;
    const int j = request.y;
    if (i <= kUnframedBorder || j <= kUnframedBorder || !InWorld(i, j, kUnframedBorder)) {
        if (i >= 1 && j >= 1 && InWorld(i, j)) {
            CacheUpdateMapTile(i, j);
        }
        return;
    }
    const Tile tile = Main::tile(i, j);
    if (SkipFramingBecauseOfGen() && !Main::tileFrameImportant[tile.type()]) {
        return;
    }
    // The map reads the cell only when it replays the cache, so one entry covers whatever happens to it here.
    CacheUpdateMapTile(i, j);
    TileFrameDoWork(request, tile);
}

} // namespace

void TileFrame(int i, int j, bool resetFrame, bool noBreak) {
    const FrameRequest request{i, j, resetFrame, noBreak};
    if (framingDepth >= kMaxFramingDepth) {
        postponedCells.push_back(request);
        return;
    }
    if (framingDepth == 0) {
        objectChecks = 0;
    }
    const ScopedValue depth(framingDepth, framingDepth + 1);
    FrameCell(request);
    while (framingDepth == 1 && !postponedCells.empty()) {
        const FrameRequest postponed = postponedCells.back();
        postponedCells.pop_back();
        FrameCell(postponed);
    }
}

bool IsFraming() {
    return framingDepth > 0;
}

void SquareTileFrame(int i, int j, bool resetFrame) {
    for (int dx = -1; dx <= 1; ++dx) {
        for (int dy = -1; dy <= 1; ++dy) {
            TileFrame(i + dx, j + dy, resetFrame && dx == 0 && dy == 0);
        }
    }
}

void SquareWallFrame(int i, int j, bool resetFrame) {
    for (int dx = -1; dx <= 1; ++dx) {
        for (int dy = -1; dy <= 1; ++dy) {
            Framing::WallFrame(i + dx, j + dy, resetFrame && dx == 0 && dy == 0);
        }
    }
}

void RangeFrame(int startX, int startY, int endX, int endY) {
    const int lastX = Min(endX, Main::maxTilesX) + 1;
    const int lastY = Min(endY, Main::maxTilesY) + 1;
    const ScopedValue checks(mostObjectChecks, mostObjectChecks);
    for (int x = Max(startX, 1) - 1; x <= lastX; ++x) {
        for (int y = Max(startY, 1) - 1; y <= lastY; ++y) {
            TileFrame(x, y);
            if (!IsFraming()) {
                mostObjectChecks = Clamp(mostObjectChecks - objectChecks + kObjectChecksForCell, kObjectChecksForCell,
                                         kMostObjectChecks);
            }
            Framing::WallFrame(x, y);
        }
    }
}

void Reframe(int x, int y, bool resetFrame) {
    TileFrame(x, y, resetFrame, true);
    Framing::WallFrame(x, y, resetFrame);
}

void EveryTileFrame() {
    noLiquidCheck = noTileActions = true;
    const ScopeGuard resume([] { noLiquidCheck = noTileActions = false; });
    for (int i = 0; i < Main::maxTilesX; ++i) {
        const int percent = ToInt(ToFloat(i) / ToFloat(Main::maxTilesX) * 100 + 1);
        Main::statusText = Lang::gen[GenText::FramingTiles].Value() + " " + std::to_string(percent) + "%";
        for (int j = 0; j < Main::maxTilesY; ++j) {
            const Tile tile = Main::tile(i, j);
            if (tile.active()) {
                TileFrame(i, j, true);
            }
            if (tile.wall() != WallID::None) {
                Framing::WallFrame(i, j, true);
            }
        }
    }
}

} // namespace sod::WorldGen

void sod::Framing::FrameForMergeTest(int x, int y, int waitingBlocks) {
    WorldGen::FrameCell({.x = x, .y = y, .waitingBlocks = waitingBlocks});
}
