#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/entities/Chest.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/growth/GrowthCells.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/ShimmerLake.h"
#include "game/worldgen/generation/BrokenObjects.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/LivingTrees.h"
#include "game/worldgen/structures/SkyIslands.h"
#include "game/worldgen/structures/TrapPlacing.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"
#include "unwired/game/worldgen/structures/MineHouse.h"

namespace sod::WorldGen {
namespace {

class Structures : public testing::Test {
protected:
    static constexpr int kGround = 200;

    Structures() {
        InitializeGameData();
        genRand().SetSeed(1);
        Main::worldSurface = kGround + 10;
        world.Fill(0, kGround, Main::maxTilesX, Main::maxTilesY - kGround, TileID::Stone);
    }

    static int Count(int type) { return Growth::Count(0, 0, Main::maxTilesX, Main::maxTilesY, type); }

    SmallWorld world;
    ScopedValue<bool> quiet{noTileActions, true};
};

TEST_F(Structures, ALivingTreeHidesARoomAndLetsOnlyLesserTreesStandNear) {
    ASSERT_TRUE(GrowLivingTree(200, kGround - 1));
    EXPECT_TRUE(Masonry::IsClear(198, kGround - 4, 202, kGround - 1));
    EXPECT_GT(Count(TileID::LeafBlock), 200);
    EXPECT_EQ(Count(TileID::LivingLoom), 9);

    EXPECT_FALSE(GrowLivingTree(150, kGround - 1));
    EXPECT_TRUE(GrowLivingTree(150, kGround - 1, true));
    EXPECT_EQ(Count(TileID::Containers), 4);
    EXPECT_TRUE(Main::tileSolid[TileID::Spikes]);
}

TEST_F(Structures, NoShaftIsDugForABoulderThatAChestKeepsOut) {
    constexpr int kFloor = 300;
    Cells::ForEach(180, kFloor - 12, 219, kFloor - 1, [](int x, int y) { Main::tile(x, y).ClearEverything(); });
    // Right above the rock that would hide it.
    constexpr int kShelf = kFloor - 18;
    world.Fill(180, kShelf, 40, 1, TileID::Containers);
    const int rock = Count(TileID::Stone);
    EXPECT_FALSE(placeTrap(200, kFloor, TrapKind::Boulder));
    EXPECT_EQ(Count(TileID::Stone), rock);
    world.Fill(180, kShelf, 40, 1, TileID::Stone);
    EXPECT_TRUE(placeTrap(200, kFloor, TrapKind::Boulder));
}

TEST_F(Structures, TheShimmerLakeAvoidsEvilStoneAndIsHalfFullAtTheTop) {
    Cells::Put(260, 360, TileID::Ebonstone);
    EXPECT_FALSE(ShimmerMakeBiome(200, 350));

    Cells::Put(260, 360, TileID::Stone);
    ASSERT_TRUE(ShimmerMakeBiome(200, 350));
    EXPECT_EQ(Main::tile(200, 350).liquid(), 127);
    EXPECT_EQ(Main::tile(200, 351).liquid(), 255);
    EXPECT_TRUE(Main::tile(200, 351).shimmer());

    // What does not belong there is cleaned away, but not from under a chest.
    Cells::ForEach(130, 405, 139, 409, Masonry::Dig);
    world.Fill(130, 410, 10, 1, TileID::Obsidian);
    ASSERT_TRUE(Furnish(132, 409, TileID::Containers));
    GenVars::shimmerPosition = {200, 350};
    ShimmerCleanUp();
    EXPECT_EQ(Count(TileID::Obsidian), 0);
    EXPECT_EQ(Count(TileID::Containers), 4);
    EXPECT_EQ(Growth::Count(130, 410, 139, 410, TileID::Stone), 2);
    EXPECT_FALSE(Main::tile(138, 410).active());
}

TEST_F(Structures, AHiveHangsFromTwoBlocks) {
    const ScopedValue beeWorld(fedBigOwls, true);
    world.Fill(40, 100, 300, 10, TileID::JungleGrass);
    for (int x = 40; x < 340; x += 2) {
        world.Fill(x, 110, ToInt(x < 200) + ToInt(x % 20 == 0), 1, TileID::JungleGrass);
    }
    GenerationProgress progress;
    VinesPass(progress, WorldGenConfiguration::FromEmbeddedPath()->GetPassConfiguration("Vines"));
    EXPECT_GT(Count(TileID::BeeHive), 20);
    Cells::ForWorld(1, [](int x, int y) {
        EXPECT_TRUE(!Cells::Holds(x, y, TileID::BeeHive) || Main::tile(x, y - 1).active()) << x << ' ' << y;
    });
}

TEST_F(Structures, AHouseOnAnIslandHasItsPrizeAndFurniture) {
    GenVars::skyIslandHouseCount = 1;
    FloatingIsland(200, 100);
    IslandHouse(200, 100, 0);
    ASSERT_TRUE(Main::chest[0]);
    EXPECT_EQ(Main::chest[0]->item[0].type, ItemID::Starfury);
    EXPECT_EQ(Count(TileID::ClosedDoor), 3);
    EXPECT_EQ(Count(TileID::Tables), 6);
    EXPECT_EQ(Count(TileID::Banners), 9);
}

TEST_F(Structures, AMineHouseStartsOnlyInTheOpen) {
    MineHouse(200, kGround + 20);
    EXPECT_EQ(Count(TileID::WoodBlock), 0);

    MineHouse(200, kGround - 2);
    EXPECT_TRUE(Cells::Holds(200, kGround, TileID::WoodBlock));
    EXPECT_EQ(Main::tile(200, kGround - 2).wall(), WallID::Planked);
    EXPECT_GT(Count(TileID::WoodenBeam), 0);
}

TEST_F(Structures, WhatIsLeftOfADamagedObjectIsRemovedUnlessItIsAChest) {
    ASSERT_TRUE(Furnish(100, kGround - 1, TileID::GrandfatherClocks));
    ASSERT_TRUE(Furnish(110, kGround - 1, TileID::GrandfatherClocks));
    Masonry::Dig(100, kGround - 5);
    ASSERT_TRUE(Furnish(120, kGround - 1, TileID::Containers));
    Masonry::Dig(120, kGround - 2);
    RemoveBrokenObjects();
    EXPECT_EQ(Count(TileID::Containers), 4);
    EXPECT_EQ(Count(TileID::GrandfatherClocks), 10);
}

} // namespace
} // namespace sod::WorldGen
