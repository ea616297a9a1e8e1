/*
 * Checks which cells the plotting helpers visit and in what order, by handing them a callback that
 * records its calls. Lines, bands, tapering tails and area floods are compared with exact cells or
 * counts. The last test plugs in a callback that can stop a walk and leaves its verdict in a
 * shared flag.
 */
#include "game/world/editing/TilePlotting.h"
#include "content/ids/TileID.h"
#include "game/world/editing/CellActions.h"
#include "game/world/tiles/Tile.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using Cells = List<Point>;

// Returning true keeps the walk going, so the list shows the full path.
struct Recorder {
    Cells cells;
    bool operator()(int x, int y) {
        cells.Add({x, y});
        return true;
    }
};

TEST(TilePlotting, LinesStopShortOfTheirEnd) {
    struct Case {
        Point end;
        bool jump;
        Cells cells;
    };
    // With jump, (4, 2) takes 4 cells, the larger distance; without it, each change of row costs a
    // cell of its own, giving 4 + 2 = 6. The end is left out, except that a line without length
    // yields its single cell.
    const Case cases[] = {
        {{0, 0}, true, {{0, 0}}},
        {{4, 2}, true, {{0, 0}, {1, 0}, {2, 1}, {3, 1}}},
        {{4, 2}, false, {{0, 0}, {1, 0}, {1, 1}, {2, 1}, {3, 1}, {3, 2}}},
        {{-1, -3}, true, {{0, 0}, {0, -1}, {-1, -2}}},
    };
    for (const auto& [end, jump, cells] : cases) {
        Recorder walk;
        int length = 0;
        EXPECT_TRUE(Utils::PlotLine(Point::Zero, end, walk, jump));
        Utils::PlotLineLength(0, 0, end.X, end.Y, length, jump);
        EXPECT_EQ(walk.cells, cells);
        EXPECT_EQ(length, cells.Count());
    }
}

TEST(TilePlotting, BandsHaveWidthAndTailsTaper) {
    Recorder band;
    Utils::PlotTileLine(Vector2(100, 0), Vector2(100, 16), 48, band);
    // Width 48 is three cells of 16, centred on column 6, where x = 100 lies. The band stops short
    // of row 1.
    EXPECT_EQ(band.cells, (Cells{{7, 0}, {6, 0}, {5, 0}}));
    Recorder tail;
    Utils::PlotTileTale({168, 8}, {168, 168}, 160, tail);
    // Width 160 gives ten cells in the first row, narrowing to one in the tenth.
    EXPECT_EQ(std::ranges::count(tail.cells, 0, &Point::Y), 10);
    EXPECT_EQ(std::ranges::count(tail.cells, 9, &Point::Y), 1);
}

TEST(TilePlotting, FloodsEachInnerCellOnce) {
    const SmallWorld world(200, 150);
    // The second fill proves that the cells marked by the first do not block it.
    for (int fill = 0; fill < 2; fill++) {
        Recorder flood;
        EXPECT_TRUE(Utils::PlotTileArea(5, 5, flood));
        // A border one cell wide is left out: 200 by 150 becomes 198 by 148.
        EXPECT_EQ(flood.cells.Count(), 198 * 148);
        EXPECT_EQ(flood.cells.GetRange(0, 5), (Cells{{5, 5}, {4, 5}, {6, 5}, {5, 4}, {5, 6}}));
    }
    EXPECT_FALSE(Utils::PlotTileArea(-1, 5, Recorder()));
}

TEST(CellActions, OnlyUnactuatedBlocksStopAWalk) {
    const SmallWorld world;
    SmallWorld::Fill(12, 10, 1, 1, TileID::Platforms);
    SmallWorld::Fill(14, 10, 2, 1, TileID::Stone);
    Main::tile(14, 10).inActive(true);
    // The flag outlives a walk, so it is cleared before the first.
    DelegateMethods::CheckResultOut = false;
    // The walk passes a platform and an actuated stone. The solid stone at 15 is its end and is
    // not visited; the longer walk below does reach it.
    EXPECT_TRUE(Utils::PlotLine(10, 10, 15, 10, DelegateMethods::CheckStopForSolids));
    EXPECT_FALSE(DelegateMethods::CheckResultOut);
    EXPECT_FALSE(Utils::PlotLine(10, 10, 20, 10, DelegateMethods::CheckStopForSolids));
    EXPECT_TRUE(DelegateMethods::CheckResultOut);
}

} // namespace
} // namespace sod
