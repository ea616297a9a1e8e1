#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/worldgen/generation/BrokenTraps.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/Spread.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/generation/TrackGenerator.h"
#include "game/worldgen/generation/WallHoles.h"
#include "support/SmallWorld.h"

namespace sod::WorldGen {

namespace {

void Dig(int left, int top, int width, int height) {
    Cells::ForEach(left, top, left + width - 1, top + height - 1, [](int x, int y) { Main::tile(x, y).active(false); });
}

TEST(Generation, ADiggingRunnerSparesSandAndTheWorldsEdge) {
    SmallWorld world;
    world.Fill(0, 40, 20, 20, TileID::Stone);
    world.Fill(2, 50, 1, 1, TileID::Sand);
    Runner{0, 50, 16, 1, Runner::kDig}.Run();
    EXPECT_FALSE(Main::tile(1, 50).active());
    EXPECT_TRUE(Main::tile(2, 50).active());
    EXPECT_TRUE(Main::tile(0, 50).active());
}

TEST(Generation, ACaveIsCountedOnlyWhenItIsClosedAndBare) {
    SmallWorld world;
    world.Fill(40, 40, 30, 30, TileID::Stone);
    Dig(50, 50, 8, 5);
    maxTileCount = 300;
    EXPECT_EQ(countTiles(52, 52), 40);
    EXPECT_EQ(rockCount, 26);
    Cells::FillWithLava(50, 54);
    EXPECT_EQ(countTiles(52, 52), 300);
    EXPECT_EQ(countTiles(52, 52, false, true), 40);
    Spread::Wall(52, 52, WallID::Cave6Unsafe);
    EXPECT_EQ(Main::tile(49, 52).wall(), WallID::Cave6Unsafe);
    EXPECT_EQ(Main::tile(48, 52).wall(), WallID::None);
    EXPECT_EQ(countTiles(52, 52, false, true), 300);
}

TEST(Generation, OnlyClumpsOfFewerThanTwentyBlocksAreRemoved) {
    SmallWorld world;
    world.Fill(30, 50, 19, 1, TileID::Stone);
    world.Fill(30, 60, 20, 1, TileID::Stone);
    ScanTileColumnAndRemoveClumps(35);
    EXPECT_FALSE(Main::tile(48, 50).active());
    EXPECT_TRUE(Main::tile(35, 60).active());
}

TEST(Generation, AHoleTakesTheCommonestWallAroundIt) {
    SmallWorld world;
    Main::tile(49, 50).wall(WallID::DirtUnsafe);
    for (const Point cell : {Point(51, 50), Point(50, 49), Point(50, 51)}) {
        Main::tile(cell.X, cell.Y).wall(WallID::MudUnsafe);
    }
    EXPECT_EQ(FillWallHolesInColumn(50, 40, 60), 1);
    EXPECT_EQ(Main::tile(50, 50).wall(), WallID::MudUnsafe);
    EXPECT_EQ(Main::tile(50, 52).wall(), WallID::None);
}

TEST(Generation, ATrapWithoutATriggerIsDismantled) {
    SmallWorld world(200, 200);
    for (const int y : {60, 70}) {
        world.Fill(60, y, 1, 1, TileID::Traps);
        world.Fill(61, y + 1, 8, 1, TileID::Stone);
        for (int x = 60; x <= 65; x++) {
            Main::tile(x, y).wire(true);
        }
    }
    world.Fill(65, 70, 1, 1, TileID::PressurePlates);
    ClearAllBrokenTraps();
    EXPECT_FALSE(Main::tile(60, 60).active());
    EXPECT_EQ(countWires(62, 60, 4), 0);
    EXPECT_TRUE(Main::tile(60, 70).active());
    EXPECT_EQ(countWires(62, 70, 4), 6);
}

TEST(Generation, ATrackIsOneUnbrokenLine) {
    SmallWorld world(1200, 600);
    world.Fill(0, 300, 1200, 20, TileID::Stone);
    world.Fill(450, 280, 6, 20, TileID::Stone);
    Minecart::Initialize();
    TrackGenerator tracks;
    EXPECT_FALSE(tracks.Place({420, 310}, 60, 80));
    ASSERT_TRUE(tracks.Place({420, 290}, 60, 80));
    int row = 299;
    for (int x = 420; x < 500; x++) {
        ASSERT_TRUE(IsTileNearby(x, row, TileID::MinecartTrack, 1)) << x;
        row += ToInt(Cells::Holds(x, row + 1, TileID::MinecartTrack)) -
               ToInt(Cells::Holds(x, row - 1, TileID::MinecartTrack));
        ASSERT_TRUE(Cells::Holds(x, row, TileID::MinecartTrack)) << x;
    }
}

} // namespace

} // namespace sod::WorldGen
