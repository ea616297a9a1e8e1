/*
 * Grows trees and grass on prepared strips of ground and checks the tiles they leave. Trees are
 * tested for the soil they accept, their height, their foot and how they fall when cut. Grass is
 * tested by spreading it over small patches whose final counts can be worked out by hand. Growth
 * is partly random, so the trees are grown repeatedly and held to a minimum height.
 */
#include "game/world/growth/Trees.h"
#include "content/ids/TileID.h"
#include "game/state/GenRandom.h"
#include "game/world/editing/KillTile.h"
#include "game/world/growth/Grass.h"
#include "game/world/growth/TreeFoliage.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod::WorldGen {
namespace {

constexpr int kX = 50;
constexpr int kGround = 70;

// Looks at columns 30 to 69 and rows 10 to 89 only, which surround the planting spot. Anything
// placed outside goes uncounted.
int Count(int type) {
    int count = 0;
    for (int x = 30; x < 70; ++x) {
        for (int y = 10; y < 90; ++y) {
            count += Main::tile(x, y).active() && Main::tile(x, y).type() == type;
        }
    }
    return count;
}

TEST(Trees, EachKindGrowsWholeOnItsGroundAndFallsWhenCut) {
    struct Kind {
        int ground;
        int tree;
        int minHeight;
        // A plain function pointer, so a lambda used in the table must not capture anything.
        bool (*grow)(int, int);
    };
    const Kind kinds[] = {
        {TileID::Grass, TileID::Trees, 5, GrowTree},
        {TileID::Grass, TileID::Trees, 20, GrowEpicTree},
        {TileID::Sand, TileID::PalmTree, 10, GrowPalmTree},
        {TileID::MushroomGrass, TileID::MushroomTrees, 4, GrowShroom},
        {TileID::Stone, TileID::TreeRuby, 7, [](int x, int y) { return TryGrowingTreeByType(TileID::TreeRuby, x, y); }},
    };
    SmallWorld world(100, 400);
    for (const Kind& kind : kinds) {
        for (int round = 0; round < 20; ++round) {
            // Wood is laid again in each round to replace the soil of the last one, and the
            // refusal is checked before the right soil goes in.
            SmallWorld::Fill(40, kGround, 20, 2, TileID::WoodBlock);
            ASSERT_FALSE(kind.grow(kX, kGround));
            SmallWorld::Fill(40, kGround, 20, 1, kind.ground);
            ASSERT_TRUE(kind.grow(kX, kGround)) << kind.tree;
            EXPECT_TRUE(Main::tile(kX, kGround - kind.minHeight).active()) << kind.tree;
            Point foot;
            GetTreeBottom(kX, kGround - kind.minHeight, foot.X, foot.Y);
            // The bottom of a tree is the ground cell it stands on, not its lowest trunk cell.
            EXPECT_EQ(foot, Point(kX, kGround));
            KillTile(kX, kGround - 1);
            // Cutting the lowest trunk cell must clear the tree completely; leftovers would also
            // stand in the way of the next round.
            ASSERT_EQ(Count(kind.tree), 0) << kind.tree;
        }
    }
}

TEST(Trees, ACutTrunkLeavesAStumpAndARoofStopsGrowth) {
    SmallWorld world(100, 400);
    SmallWorld::Fill(40, kGround, 20, 1, TileID::Grass);
    // Two columns aside and six rows up is still within the room a tree needs, so this single
    // block prevents growth.
    SmallWorld::Fill(kX + 2, kGround - 6, 1, 1, TileID::Stone);
    EXPECT_FALSE(GrowTree(kX, kGround));
    KillTile(kX + 2, kGround - 6);
    ASSERT_TRUE(GrowTree(kX, kGround));
    KillTile(kX, kGround - 3);
    const int frameX = Main::tile(kX, kGround - 2).frameX();
    // These two frames are the stump's, which the cell just under the cut must take on.
    EXPECT_TRUE(frameX == 110 || frameX == 132) << frameX;
}

TEST(Grass, FloodsOnlyExposedDirtAndEvilShunsSunflowers) {
    SmallWorld world(100, 400);
    SmallWorld::Fill(40, kGround, 10, 10, TileID::Dirt);
    SmallWorld::Fill(40, kGround - 1, 1, 1, TileID::Sunflower);
    // The sunflower on the first column is what turns corruption away; ordinary grass spreads from
    // the same cell next.
    SpreadGrass(40, kGround, TileID::Dirt, TileID::CorruptGrass);
    EXPECT_EQ(Count(TileID::CorruptGrass), 0);
    SpreadGrass(40, kGround);
    // The rim of a 10 by 10 square has 4 * 10 - 4 = 36 cells. The 64 inside touch no air and stay
    // dirt.
    EXPECT_EQ(Count(TileID::Grass), 36);
}

TEST(Grass, CorruptionTakesDirtMudAndGrass) {
    SmallWorld world(100, 400);
    SmallWorld::Fill(kX - 1, kGround, 3, 2, TileID::Dirt);
    Main::tile(kX, kGround).type(TileID::CorruptGrass);
    Main::tile(kX - 1, kGround).type(TileID::Mud);
    Main::tile(kX + 1, kGround).type(TileID::HallowedGrass);
    UpdateWorld_GrassGrowth(kX, kGround, kX - 1, kX + 2, kGround - 1, kGround + 2, false);
    // The mud turns into the jungle kind. The five others are the source, the former hallowed
    // grass and the three dirt cells below.
    EXPECT_EQ(Count(TileID::CorruptJungleGrass), 1);
    EXPECT_EQ(Count(TileID::CorruptGrass), 5);
}

} // namespace
} // namespace sod::WorldGen
