#include "render/tiles/FlowingLiquid.h"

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

} // namespace
} // namespace sod
