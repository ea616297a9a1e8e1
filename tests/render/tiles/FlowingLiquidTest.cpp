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
std::vector<std::string> Draw(FlowingLiquid& flow, List<LiquidGrid::Cell>& cells) {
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

TEST(FlowingLiquidTest, AStreamStaysWholeAndStillWhileItsCellsComeAndGo) {
    FlowingLiquid flow;
    std::vector<std::string> before;
    for (int tick = 0; tick < 60; tick++) {
        List<LiquidGrid::Cell> cells = StreamFromShelf(Tile::Liquid_Water);
        const auto fill = [&](int x, int y, bool isWet) {
            cells[x * kHeight + y].HasLiquid = isWet;
            cells[x * kHeight + y].LiquidLevel = isWet ? 0.5f : 0;
        };
        for (int y = 5; y < kHeight - 1; y++) {
            fill(4, y, (tick + y) % 4 == 0);
            fill(3, y, (tick * 7 + y * 5) % 23 == 0);
        }
        const std::vector<std::string> picture = Draw(flow, cells);
        for (int row = 5 * kCellWidth; row < 12 * kCellWidth && tick > 20; row++) {
            EXPECT_GE(std::ranges::count(picture[row], '#'), kCellWidth / 2) << tick << ' ' << row;
            EXPECT_NEAR(picture[row].find('#'), before[row].find('#'), 2) << tick << ' ' << row;
            EXPECT_NEAR(picture[row].rfind('#'), before[row].rfind('#'), 2) << tick << ' ' << row;
        }
        before = picture;
    }
}

TEST(FlowingLiquidTest, AStreamIsRoundAtItsTip) {
    List<LiquidGrid::Cell> cells = StreamFromShelf(Tile::Liquid_Honey);
    for (int y = 9; y < kHeight - 1; y++) {
        cells[4 * kHeight + y].HasLiquid = false;
    }
    FlowingLiquid flow;
    const std::vector<std::string> picture = Draw(flow, cells);
    int last = 8 * kCellWidth;
    while (picture[last + 1].find('#') != std::string::npos) {
        last++;
    }
    EXPECT_LT(last, 10 * kCellWidth);
    EXPECT_LE(std::ranges::count(picture[last], '#'), kCellWidth / 2);
    EXPECT_GE(std::ranges::count(picture[last - kCellWidth], '#'), kCellWidth - 2);
}

} // namespace
} // namespace sod
