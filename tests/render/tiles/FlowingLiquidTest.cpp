#include "render/tiles/FlowingLiquid.h"

#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/LiquidShapes.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using Part = FlowingLiquid::Part;

constexpr int kWidth = 9;
constexpr int kHeight = 14;

/// A shelf with a pool on it, from whose edge a stream falls to the ground.
List<LiquidGrid::Cell> StreamFromShelf(int type) {
    constexpr int kEdge = 4;
    List<LiquidGrid::Cell> cells(kWidth * kHeight);
    for (int x = 0; x < kWidth; x++) {
        for (int y = 0; y < kHeight; y++) {
            LiquidGrid::Cell& cell = cells[x * kHeight + y];
            cell.Type = static_cast<std::uint8_t>(type);
            cell.IsSolid = y == kHeight - 1 || (y == 4 && x > kEdge);
            cell.HasLiquid = !cell.IsSolid && (y == 3 ? x >= kEdge : y > 3 && x == kEdge);
            cell.LiquidLevel = cell.HasLiquid ? 0.5f : 0;
        }
    }
    return cells;
}

std::set<Part> PartsAt(int type, int column, int row) {
    List<LiquidGrid::Cell> cells = StreamFromShelf(type);
    FlowingLiquid flow;
    flow.Follow({cells.data(), {100, 100, kWidth, kHeight}}, 1);
    std::set<Part> parts;
    for (const FlowingLiquid::Piece& piece : flow.Outline(column, row)) {
        parts.insert(piece.part);
    }
    return parts;
}

TEST(FlowingLiquidTest, OnlyTheTopOfAStreamShinesAndOnlyWaterFoams) {
    for (const int type : {Tile::Liquid_Water, Tile::Liquid_Lava, Tile::Liquid_Honey}) {
        SCOPED_TRACE(type);
        EXPECT_TRUE(PartsAt(type, 6, 3).contains(Part::Surface));
        for (int row = 6; row < 11; row++) {
            const std::set<Part> parts = PartsAt(type, 4, row);
            EXPECT_FALSE(parts.empty()) << row;
            EXPECT_FALSE(parts.contains(Part::Surface)) << row;
            EXPECT_FALSE(parts.contains(Part::Foam)) << row;
        }
        EXPECT_EQ(PartsAt(type, 4, 12).contains(Part::Foam), type == Tile::Liquid_Water);
    }
}

constexpr int kCellWidth = kTileSize / 2;

/// Rows of art pixels; # is wet.
std::vector<std::string> Draw(List<LiquidGrid::Cell>& cells) {
    FlowingLiquid flow;
    flow.Follow({cells.data(), {100, 100, kWidth, kHeight}}, 1);
    std::vector<std::string> picture(kHeight * kCellWidth, std::string(kWidth * kCellWidth, '.'));
    for (int x = 1; x < kWidth - 1; x++) {
        for (int y = 1; y < kHeight - 1; y++) {
            for (const FlowingLiquid::Piece& piece : flow.Outline(x, y)) {
                for (int row = piece.area.Top() / 2; row < piece.area.Bottom() / 2; row++) {
                    picture[y * kCellWidth + row].replace(x * kCellWidth + piece.area.X / 2, piece.area.Width / 2,
                                                          piece.area.Width / 2, '#');
                }
            }
        }
    }
    return picture;
}

TEST(FlowingLiquidTest, AStreamKeepsItsWidthWhereItsCellsSpread) {
    List<LiquidGrid::Cell> cells = StreamFromShelf(Tile::Liquid_Water);
    for (const int x : {3, 5}) {
        for (const int y : {7, 8}) {
            cells[x * kHeight + y].HasLiquid = true;
            cells[x * kHeight + y].LiquidLevel = 0.5f;
        }
    }
    const std::vector<std::string> picture = Draw(cells);
    for (int row = 6 * kCellWidth; row < 11 * kCellWidth; row++) {
        EXPECT_NEAR(std::ranges::count(picture[row], '#'), kCellWidth, kCellWidth / 2) << row;
    }
}

TEST(FlowingLiquidTest, AFallingMassIsRoundAndRaggedBelow) {
    List<LiquidGrid::Cell> cells(kWidth * kHeight);
    for (int x = 2; x < 7; x++) {
        for (int y = 4; y < 8; y++) {
            cells[x * kHeight + y].HasLiquid = true;
            cells[x * kHeight + y].LiquidLevel = 1;
        }
    }
    const std::vector<std::string> picture = Draw(cells);
    const auto bottomAt = [&](int column) {
        int row = 6 * kCellWidth;
        while (picture[row][column] == '#') {
            row++;
        }
        return row;
    };
    const int middle = kWidth * kCellWidth / 2;
    std::set<int> bottoms;
    for (int column = middle - 12; column < middle + 12; column++) {
        bottoms.insert(bottomAt(column));
    }
    EXPECT_GT(bottoms.size(), 2u);
    EXPECT_LT(bottomAt(2 * kCellWidth + 1) + 2, *bottoms.rbegin());
}

} // namespace
} // namespace sod
