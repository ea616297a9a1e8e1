#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/objects/Containers.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/CampsiteBiome.h"
#include "game/worldgen/biomes/CaveHouseBiome.h"
#include "game/worldgen/biomes/DeadMansChestBiome.h"
#include "game/worldgen/biomes/desert/SurfaceMap.h"
#include "game/worldgen/biomes/house/HouseUtils.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"
#include "unwired/game/worldgen/biomes/CorruptionPitBiome.h"

namespace sod {
namespace {

class Biomes : public testing::Test {
protected:
    Biomes() {
        InitializeGameData();
        WorldGen::genRand().SetSeed(1);
        world.Fill(0, 150, 400, 450, TileID::Stone);
    }

    static void Dig(Rectangle cave) {
        Cells::ForArea(cave, [](int x, int y) { Main::tile(x, y).ClearEverything(); });
    }

    static int Count(int type) { return Growth::Count(0, 0, Main::maxTilesX, Main::maxTilesY, type); }

    SmallWorld world;
    StructureMap structures;
    ScopedValue<bool> quiet{WorldGen::noTileActions, true};
};

TEST_F(Biomes, ARoomLeansOnTheNearerWall) {
    Dig({100, 200, 100, 30});
    EXPECT_EQ(HouseUtils::FindRoom({150, 230}), Rectangle(135, 222, 15, 8));
    EXPECT_EQ(HouseUtils::FindRoom({150, 220}), Rectangle(145, 210, 30, 10));
    EXPECT_EQ(HouseUtils::FindRoom({102, 220}), Rectangle(99, 210, 28, 10));
}

TEST_F(Biomes, AHouseTakesAfterItsCaveAndKeepsAwayFromLavaAndOtherHouses) {
    world.Fill(50, 160, 200, 120, TileID::IceBlock);
    Dig({100, 200, 100, 30});
    CaveHouseBiome house;
    house.IceChestChance = 1;
    Cells::FillWithLava(145, 229);
    EXPECT_FALSE(house.Place({150, 220}, structures));

    Main::tile(145, 229).ClearEverything();
    ASSERT_TRUE(house.Place({150, 220}, structures));
    EXPECT_GT(Count(TileID::BorealWood), 10);
    EXPECT_EQ(Count(TileID::Containers), 4);
    EXPECT_FALSE(house.Place({155, 205}, structures));
}

TEST_F(Biomes, PicturesInAMushroomHouseKeepTheirWall) {
    int pictures = 0;
    for (int seed = 1; seed < 20; seed++) {
        WorldGen::genRand().SetSeed(seed);
        world.Fill(50, 160, 200, 120, TileID::MushroomGrass);
        Dig({100, 200, 100, 30});
        StructureMap free;
        CaveHouseBiome().Place({150, 220}, free);
        Cells::ForWorld(0, [&](int x, int y) {
            if (Cells::Holds(x, y, TileID::Painting3X3, TileID::Painting2X3, TileID::Painting3X2)) {
                pictures++;
                EXPECT_NE(Main::tile(x, y).wall(), WallID::None) << seed;
            }
        });
    }
    EXPECT_GT(pictures, 0);
}

TEST_F(Biomes, AGoldChestIsWiredToItsTrapsOnce) {
    Dig({140, 300, 22, 10});
    ASSERT_GE(WorldGen::PlaceChest(150, 309, TileID::Containers, false, 1), 0);
    // Its explosives lie under the floor, but not where the only floor of another chest is.
    Dig({152, 310, 9, 2});
    for (int x = 152; x < 160; x += 2) {
        ASSERT_GE(WorldGen::PlaceChest(x, 311, TileID::Containers, false, 0), 0);
    }
    DeadMansChestBiome trap;
    ASSERT_EQ(trap.GetPossibleChestsToTrapify(structures).Count(), 1);
    ASSERT_TRUE(trap.Place({150, 308}, structures));

    EXPECT_EQ(Count(TileID::Containers2), 4);
    EXPECT_GE(Count(TileID::Boulder), 4);
    EXPECT_GE(Count(TileID::Traps), 3);
    EXPECT_GE(Count(TileID::Explosives), 2);
    EXPECT_EQ(Growth::Count(152, 312, 159, 312, TileID::Stone), 8);
    Cells::ForWorld(0, [](int x, int y) {
        EXPECT_TRUE(!Cells::Holds(x, y, TileID::Traps, TileID::Explosives) || Main::tile(x, y).wire());
    });
    EXPECT_FALSE(trap.Place({150, 308}, structures));
}

TEST_F(Biomes, ACorruptionPitNeedsAnEbonstoneFloor) {
    CorruptionPitBiome pit;
    EXPECT_FALSE(pit.Place({200, 140}, structures));
    world.Fill(196, 150, 8, 1, TileID::Ebonstone);
    ASSERT_TRUE(pit.Place({200, 140}, structures));
    EXPECT_GT(Count(TileID::CorruptGrass), 10);
    EXPECT_FALSE(Main::tile(200, 170).active());
}

TEST_F(Biomes, ACampsiteStaysDry) {
    int camps = 0;
    for (int x = 40; x < 360; x += 40) {
        for (int y = 200; y < 560; y += 40) {
            // Beyond what has to be solid.
            const int poolDistance = 11 + (x + y) / 40 % 5;
            Main::tile(x + poolDistance, y).ClearEverything();
            Main::tile(x + poolDistance, y).liquid(255);
            camps += ToInt(CampsiteBiome().Place({x, y}, structures));
        }
    }
    EXPECT_GT(camps, 10);
    Cells::ForWorld(1, [](int x, int y) {
        const auto isDug = [](int i, int j) { return !Main::tile(i, j).active() && Main::tile(i, j).liquid() == 0; };
        EXPECT_TRUE(Main::tile(x, y).liquid() == 0 || y < 160 || !Cells::AnyAround(x, y, 1, isDug)) << x << ' ' << y;
    });
}

TEST_F(Biomes, TheSurfaceMapLooksPastFloatingIslands) {
    world.Fill(100, 60, 1, 3, TileID::Dirt);
    world.Fill(100, 63, 1, 3, TileID::Cloud);
    world.Fill(101, 100, 1, 1, TileID::Dirt);
    const SurfaceMap map = SurfaceMap::FromArea(100, 2);
    EXPECT_EQ(map[100], 150);
    EXPECT_EQ(map.Top, 100);
    EXPECT_EQ(map.Bottom, 140);
}

} // namespace
} // namespace sod
