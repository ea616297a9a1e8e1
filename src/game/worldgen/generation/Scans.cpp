/*
 * Answers questions about the tiles around a spot with box scans and flood fills. The fills mark
 * visited cells with the current search id, so starting a new search makes the old marks void
 * without clearing them. Totals go into shared globals, which the next count resets, so a caller
 * must read them before it counts again. The clump counter also records its cells in shared
 * arrays, and tileCounterKill empties exactly the cells recorded by the latest fill.
 */
#include "game/worldgen/generation/Scans.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"

namespace sod::WorldGen {

namespace {

bool IsMarked(int x, int y) {
    return Main::tile(x, y).TileSeachUID() == Tile::CurrentSearchUID;
}

/// False when the cell was marked already.
bool Mark(int x, int y) {
    if (IsMarked(x, y)) {
        return false;
    }
    Main::tile(x, y).SetTileSeachUID(Tile::CurrentSearchUID);
    return true;
}

// A fill that steps outside these limits gives up with maxTileCount, so a cave that runs to the
// world's edge never passes for a small one. In a world 100 wide, columns 2 to 98 are countable.
bool IsCountable(int x, int y) {
    return x >= 2 && x < Main::maxTilesX - 1 && y >= 2 && y < Main::maxTilesY - 1;
}

void Tally(int type) {
    rockCount += ToInt(type == TileID::Stone);
    sandCount += ToInt(IsAnyOf(type, {TileID::Sand, TileID::Sandstone, TileID::HardenedSand}));
    shroomCount += ToInt(type == TileID::MushroomGrass);
    iceCount += ToInt(IsAnyOf(type, {TileID::SnowBlock, TileID::IceBlock}));
}

// The order matters: living wood walls and shimmer spoil any cave, but a jungle cave is then
// accepted before its walls and lava are looked at, so its lavaCount stays 0. Elsewhere lava is
// tallied even where it also spoils the cave.
bool SpoilsCave(Tile tile, bool jungle, bool lavaOk) {
    if (tile.wall() == WallID::LivingWoodUnsafe || (tile.shimmer() && tile.liquid() > 0)) {
        return true;
    }
    if (jungle) {
        return false;
    }
    if (tile.wall() != WallID::None) {
        return true;
    }
    const bool lava = tile.lava() && tile.liquid() > 0;
    lavaCount += ToInt(lava);
    return lava && !lavaOk;
}

bool IsLooseBlock(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && Main::tileSolid[tile.type()] && TileID::Sets::CanBeClearedDuringGeneration[tile.type()];
}

// Each deeper call follows a recorded cell, so tileCounterMax bounds the depth of the recursion as
// well as the arrays. A cell is marked before its block is tested, so the open cells around the
// clump are tested once too.
void tileCounterNext(int x, int y) {
    if (tileCounterNum >= tileCounterMax || !Mark(x, y) || !IsLooseBlock(x, y)) {
        return;
    }
    tileCounterX[tileCounterNum] = x;
    tileCounterY[tileCounterNum] = y;
    tileCounterNum++;
    if (x < Main::maxTilesX - 5) {
        tileCounterNext(x + 1, y);
    }
    if (x > 5) {
        tileCounterNext(x - 1, y);
    }
    if (y < Main::maxTilesY - 5) {
        tileCounterNext(x, y + 1);
    }
    if (y > 5) {
        tileCounterNext(x, y - 1);
    }
}

} // namespace

bool IsTileNearby(int x, int y, int type, int distance) {
    // A minecart track asks this for every step it tries.
    const int right = Min(x + distance, TileData::Width() - 1);
    // The box is clipped to the tile array, so a spot near the edge merely searches fewer cells.
    const int top = Max(y - distance, 0);
    const int bottom = Min(y + distance, TileData::Height() - 1);
    for (int i = Max(x - distance, 0); i <= right; i++) {
        for (int j = top; j <= bottom; j++) {
            if (const Tile tile = TileData::Safe(i, j); tile.type() == type && tile.active()) {
                return true;
            }
        }
    }
    return false;
}

int TileType(int x, int y) {
    return Main::tile(x, y).active() ? Main::tile(x, y).type() : -1;
}

// A cell with all four colours adds 4, so a size of 1, which spans three by three cells, gives at
// most 36.
int countWires(int x, int y, int size) {
    int count = 0;
    Cells::ForEach(x - size, y - size, x + size, y + size, [&](int i, int j) {
        const Tile tile = Main::tile(i, j);
        count += ToInt(tile.wire()) + ToInt(tile.wire2()) + ToInt(tile.wire3()) + ToInt(tile.wire4());
    });
    return count;
}

bool BiomeTileCheck(int x, int y) {
    return Cells::AnyAround(x, y, 50, [](int i, int j) {
        return Cells::Holds(i, j, TileID::MushroomGrass, TileID::MushroomTrees, TileID::SnowBlock, TileID::IceBlock,
                            TileID::BreakableIce, TileID::Marble, TileID::Granite, TileID::Sandstone,
                            TileID::HardenedSand) ||
               IsAnyOf(Main::tile(i, j).wall(), {WallID::Sandstone, WallID::HardenedSand});
    });
}

// The list serves as a stack, and cells are marked when pushed, so none is on it twice. The size
// counts cells that are not solid. The fill stops as soon as it reaches maxTileCount, and the
// other tallies then cover just the part visited.
int countTiles(int x, int y, bool jungle, bool lavaOk) {
    numTileCount = lavaCount = iceCount = sandCount = rockCount = shroomCount = 0;
    Tile::StartNewSearch();
    Mark(x, y);
    List<Point> open{{x, y}};
    while (!open.empty() && numTileCount < maxTileCount) {
        const Point cell = open.Pop();
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (!IsCountable(cell.X, cell.Y) || SpoilsCave(tile, jungle, lavaOk)) {
            // An unfit cave reports the same value as one that is too large, so one comparison
            // with maxTileCount rejects both.
            return numTileCount = maxTileCount;
        }
        if (tile.active()) {
            // Comes before the solid test, so that the blocks bounding the cave are tallied
            // although they add nothing to its size.
            Tally(tile.type());
        }
        if (SolidTile(cell.X, cell.Y)) {
            continue;
        }
        numTileCount++;
        // Pushed in reverse, so that the fill goes left first.
        for (int side = 3; side >= 0; side--) {
            const Point next = cell + Cells::kSides[side];
            if (Mark(next.X, next.Y)) {
                open.Add(next);
            }
        }
    }
    return numTileCount;
}

int countDirtTiles(int x, int y) {
    // The last step pushed is taken first, so the fill goes left first. The diagonals and the
    // sideways steps of two carry it around corners and past a barrier one column thick.
    static constexpr Point kStepsReversed[] = {{2, 0},   {-2, 0}, {1, 1},  {1, -1}, {-1, 1},
                                               {-1, -1}, {0, 1},  {0, -1}, {1, 0},  {-1, 0}};
    numTileCount = 0;
    Tile::StartNewSearch();
    List<Point> open{{x, y}};
    while (!open.empty() && numTileCount < maxTileCount) {
        const auto [i, j] = open.Pop();
        if (!IsCountable(i, j)) {
            return numTileCount = maxTileCount;
        }
        // Cells are marked when taken here, not when pushed, so one cell may wait on the stack
        // several times. The repeats are dropped at this point.
        if (!Mark(i, j)) {
            continue;
        }
        if (Cells::Holds(i, j, TileID::SnowBlock, TileID::IceBlock) ||
            IsAnyOf(Main::tile(i, j).wall(), {WallID::LivingWoodUnsafe, WallID::CrimstoneUnsafe,
                                              WallID::EbonstoneUnsafe, WallID::Sandstone, WallID::HardenedSand})) {
            return numTileCount = maxTileCount;
        }
        // Blocks and other walls merely bound the pocket, while the materials tested above condemn
        // the whole of it.
        if (SolidTile(i, j) || !IsAnyOf(Main::tile(i, j).wall(), {WallID::DirtUnsafe, WallID::Cave6Unsafe})) {
            continue;
        }
        numTileCount++;
        for (const Point step : kStepsReversed) {
            if (!IsMarked(i + step.X, j + step.Y)) {
                open.Emplace(i + step.X, j + step.Y);
            }
        }
    }
    return numTileCount;
}

// A cell that still bears the mark of the last clump gets the stored total without another fill,
// so asking from several cells of one clump costs a single fill. After a kill that total is 0.
int tileCounter(int x, int y) {
    if (Main::tile(x, y).TileSeachUID() != lastTileCounterSearch) {
        Tile::StartNewSearch();
        lastTileCounterSearch = Tile::CurrentSearchUID;
        tileCounterNum = 0;
        tileCounterNext(x, y);
    }
    return tileCounterNum;
}

void tileCounterKill() {
    for (int i = 0; i < tileCounterNum; i++) {
        Main::tile(tileCounterX[i], tileCounterY[i]).active(false);
    }
    // A second call then removes nothing.
    tileCounterNum = 0;
}

void ScanTileColumnAndRemoveClumps(int x) {
    int run = 0;
    for (int y = 10; y < Main::maxTilesY - 10; y++) {
        if (IsLooseBlock(x, y)) {
            run++;
            continue;
        }
        // The run ended on the row above, so y - run is its top: loose blocks in rows 40 to 42
        // give a run of 3 at row 43, and the count starts from row 40. A run of tileCounterMax or
        // more already proves its clump too large, so the fill is spared.
        if (run > 0 && run < tileCounterMax) {
            SmallConsecutivesFound++;
            if (tileCounter(x, y - run) < tileCounterMax) {
                SmallConsecutivesEliminated++;
                tileCounterKill();
            }
        }
        run = 0;
    }
}

void Scan3By3(int topLeftX, int topLeftY, bool& isEmpty, bool& hasFloor) {
    const auto solid = [](int x, int y) { return SolidTile(x, y); };
    isEmpty = !Cells::Any(topLeftX, topLeftY, topLeftX + 2, topLeftY + 2, solid);
    hasFloor = Cells::Any(topLeftX, topLeftY + 3, topLeftX + 2, topLeftY + 3, solid);
}

// First climbs until a three by three box is empty, then sinks until the row under the box has a
// solid cell. The result is the bottom row of the box: for y = 200 the first box spans rows 198 to
// 200, and with a floor in row 201 the answer is row 200.
Point GetAdjustedFloorPosition(int x, int y) {
    int top = y - 1;
    bool isEmpty = false;
    bool hasFloor = false;
    while (!isEmpty && --top > Main::spawnTileY() - 10) {
        Scan3By3(x - 1, top, isEmpty, hasFloor);
    }
    while (!hasFloor && top < Main::spawnTileY() + 10) {
        Scan3By3(x - 1, top, isEmpty, hasFloor);
        // An empty box stays empty as it sinks, since the row it takes in has just been found free
        // of solid cells.
        top += ToInt(!hasFloor);
    }
    return {x, top + 2};
}

int LowestCloudRow() {
    int lowest = 0;
    for (int y = 20; y < Main::worldSurface; y++) {
        if (Cells::Any(20, y, Main::maxTilesX - 21, y, [](int i, int j) {
                return Main::tile(i, j).active() && TileID::Sets::Clouds[Main::tile(i, j).type()];
            })) {
            // Rows run downwards, so a later match is a lower one and the scan must go on to the
            // surface.
            lowest = y;
        }
    }
    return lowest;
}

Point RandomWorldPoint(int top, int right, int bottom, int left) {
    // The braces fix the order of the rolls, column before row, which keeps a seed's results the
    // same. The upper bounds are exclusive: margins of 10 in a world 100 wide give columns 10 to
    // 89.
    return {GenDice::Next(left, Main::maxTilesX - right), GenDice::Next(top, Main::maxTilesY - bottom)};
}

Point RandomWorldPoint(int padding) {
    return RandomWorldPoint(padding, padding, padding, padding);
}

Point RandomRectanglePoint(Rectangle rectangle) {
    return {GenDice::Next(rectangle.X, rectangle.Right()), GenDice::Next(rectangle.Y, rectangle.Bottom())};
}

Point RandomRectanglePoint(int x, int y, int width, int height) {
    return RandomRectanglePoint({x, y, width, height});
}

bool IsNearShimmer(int x, int y) {
    return Cells::Distance(x, y, GenVars::shimmerPosition) < shimmerSafetyDistance;
}

void UpdateDesertHiveBounds(int x, int y) {
    // Rows count downwards, so the high bound is the smallest row and the low bound the largest.
    GenVars::desertHiveHigh = Min(GenVars::desertHiveHigh, y);
    GenVars::desertHiveLow = Max(GenVars::desertHiveLow, y);
    GenVars::desertHiveLeft = Min(GenVars::desertHiveLeft, x);
    GenVars::desertHiveRight = Max(GenVars::desertHiveRight, x);
}

} // namespace sod::WorldGen
