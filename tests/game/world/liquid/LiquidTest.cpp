/*
 * Pours liquids into a stone basin and checks where they end up. Pour fills a cell and registers
 * it, Settle runs updates until the active list is empty, and InRow adds up what lies in a row of
 * the basin. The active list, its limit and the buffer are global, so the fixture resets the
 * liquid state before each test.
 */
#include "game/world/liquid/Liquid.h"
#include "content/ids/TileID.h"

#include "game/world/tiles/Tile.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

/// A stone basin ten cells wide, from column 50, whose floor is under row 99.
class LiquidTest : public testing::Test {
protected:
    // The floor spans columns 49 to 60 and the walls stand on its ends, which leaves columns 50 to
    // 59 open.
    LiquidTest() {
        Liquid::ReInit();
        SmallWorld::Fill(49, 100, 12, 1, TileID::Stone);
        SmallWorld::Fill(49, 80, 1, 20, TileID::Stone);
        SmallWorld::Fill(60, 80, 1, 20, TileID::Stone);
    }

    // Kind and amount are set before AddWater, so the cell already holds its liquid when it is
    // registered.
    static void Pour(int x, int y, int type, int amount = 255) {
        Main::tile(x, y).liquidType(type);
        Main::tile(x, y).liquid(amount);
        Liquid::AddWater(x, y);
    }

    // The limit on calls turns a flow that does not come to rest into a failed check instead of an
    // endless loop.
    static void Settle() {
        for (int call = 0; call < 5000 && Liquid::numLiquid > 0; ++call) {
            Liquid::UpdateLiquid();
        }
        EXPECT_EQ(Liquid::numLiquid, 0);
    }

    static int InRow(int y) {
        int sum = 0;
        for (int x = 50; x < 60; ++x) {
            sum += Main::tile(x, y).liquid();
        }
        return sum;
    }

    SmallWorld world;
};

TEST_F(LiquidTest, WaterLevelsOutAndIsKeptBarRounding) {
    for (int y = 82; y < 97; ++y) {
        Pour(51, y, Tile::Liquid_Water);
    }
    Settle();
    // Fifteen full cells make one and a half rows: 2550 units fill the floor row and about 1275
    // stay in row 98. Up to 3 percent, some 115 units, may be lost to rounding.
    EXPECT_NEAR(InRow(99), 2550, 10);
    EXPECT_NEAR(InRow(99) + InRow(98), 15 * 255, 15 * 255 * 0.03);
    EXPECT_NEAR(Main::tile(50, 98).liquid(), Main::tile(59, 98).liquid(), 6);
    EXPECT_EQ(InRow(97), 0);
}

TEST_F(LiquidTest, QuickSettlingCarriesEverythingToTheFloor) {
    for (int y = 82; y < 94; ++y) {
        Pour(55, y, Tile::Liquid_Honey);
    }
    Liquid::QuickWater();
    // Quick settling may lose nothing: twelve cells give a full row of ten and exactly two cells'
    // worth above it.
    EXPECT_EQ(InRow(99), 10 * 255);
    EXPECT_EQ(InRow(98), 2 * 255);
    EXPECT_TRUE(Main::tile(50, 99).honey());
}

TEST_F(LiquidTest, EachPairMergesIntoItsBlock) {
    const std::tuple<int, int, int> pairs[] = {
        {Tile::Liquid_Water, Tile::Liquid_Lava, TileID::Obsidian},
        {Tile::Liquid_Water, Tile::Liquid_Honey, TileID::HoneyBlock},
        {Tile::Liquid_Honey, Tile::Liquid_Lava, TileID::CrispyHoneyBlock},
        {Tile::Liquid_Water, Tile::Liquid_Shimmer, TileID::ShimmerBlock},
        {Tile::Liquid_Shimmer, Tile::Liquid_Lava, TileID::ShimmerBlock},
        {Tile::Liquid_Shimmer, Tile::Liquid_Honey, TileID::ShimmerBlock},
    };
    // This block leaves only columns 50 and 51 open, so the two liquids must meet.
    SmallWorld::Fill(52, 99, 1, 1, TileID::Stone);
    for (const auto& [first, second, block] : pairs) {
        Main::tile(50, 99).ClearEverything();
        Main::tile(51, 99).ClearEverything();
        Pour(50, 99, first);
        Pour(51, 99, second);
        Settle();
        // The block may form in either cell, so the solid one of the two is looked up.
        const Tile formed = Main::tile(Main::tile(50, 99).active() ? 50 : 51, 99);
        EXPECT_EQ(formed.type(), block) << first << " with " << second;
        EXPECT_EQ(InRow(99), 0);
    }
}

TEST_F(LiquidTest, TooLittleWaterBoilsAwayAndLavaScorchesGrassButNotOnAsh) {
    SmallWorld::Fill(52, 99, 1, 1, TileID::Grass);
    SmallWorld::Fill(52, 100, 1, 1, TileID::AshGrass);
    Pour(51, 99, Tile::Liquid_Lava);
    // 23 units are too few to make a block, so the water vanishes and the lava spreads into its
    // cell.
    Pour(50, 99, Tile::Liquid_Water, 23);
    Settle();
    EXPECT_FALSE(Main::tile(51, 99).active());
    EXPECT_TRUE(Main::tile(50, 99).lava());
    EXPECT_EQ(Main::tile(52, 99).type(), TileID::Dirt);
    EXPECT_EQ(Main::tile(52, 100).type(), TileID::AshGrass);
}

TEST_F(LiquidTest, ACellIsRegisteredOnceAndOverflowWaitsInTheBuffer) {
    Liquid::curMaxLiquid = 2;
    const ScopedValue buffered(LiquidBuffer::numLiquidBuffer, 0);
    // Column 4, near the world's edge, is not registered, and repeats of 50 and 51 do not count.
    // With a limit of 2 the list takes one cell, 50, and 51 goes to the buffer.
    for (const int x : {4, 50, 50, 51, 51}) {
        Pour(x, 90, Tile::Liquid_Water);
    }
    EXPECT_EQ(Liquid::numLiquid, 1);
    EXPECT_EQ(LiquidBuffer::numLiquidBuffer, 1);
}

} // namespace
} // namespace sod
