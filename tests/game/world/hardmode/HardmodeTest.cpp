/*
 * Turns worlds to hardmode and judges the result mostly by counting tiles. Two tests start the
 * conversion as background work: one drives it with world updates and main-thread snippets until
 * the running flag drops, the other only asks the thread manager to end and wait. The remaining
 * two call cell conversion and altar smashing directly. They share the global tile grid and global
 * progress values, so each test creates a SmallWorld and then calls InitializeGameData before it
 * touches tiles.
 */
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/threading/MainThreadExecution.h"
#include "framework/threading/ThreadManager.h"
#include "game/entities/WorldFileData.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/WorldUpdate.h"
#include "game/world/hardmode/Altars.h"
#include "game/world/hardmode/Conversion.h"
#include "game/world/hardmode/StartHardmode.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "support/BootedGame.h"
#include "support/RunningGame.h"
#include "support/SmallWorld.h"

namespace sod::WorldGen {
namespace {

// Covers the whole current world, so two results can be compared only while maxTilesX and
// maxTilesY stay the same.
int Count(int type) {
    return Growth::Count(0, 0, Main::maxTilesX, Main::maxTilesY, type);
}

TEST(Hardmode, ConvertsAGeneratedWorldWhileFramesKeepComing) {
    RunningGame game;
    SmallWorld world;
    InitializeGameData();
    Main::maxTilesX = WorldSizeSmallX;
    Main::maxTilesY = WorldSizeSmallY;
    // Raised only for clearing and generating; it is down again before StartHardmode, so the
    // conversion does not run under it.
    generatingWorld = true;
    clearWorld();
    GenerateWorld(7);
    generatingWorld = false;
    // Which evil the world has is settled only by generation, so this is read afterwards. The
    // count is taken now because a generated world may already hold such stone.
    const int evilStone = crimson ? TileID::Crimstone : TileID::Ebonstone;
    const int evilBefore = Count(evilStone);

    StartHardmode();
    std::set<int> progressShown;
    while (IsGeneratingHardMode) {
        // A frame that came before the worker is ready would be one more than in the next run.
        if (!ThreadWaiting) {
            // Queued main-thread work still runs here, but no frame is counted and no world update
            // is made, so the time a worker needs to get ready does not change the number of
            // updates.
            MainThreadExecution::ExecuteSnippetsOnly();
            continue;
        }
        XNAEmberRunner::_frame++;
        UpdateWorld();
        progressShown.insert(HardModeProgress);
        MainThreadExecution::ExecuteSnippets();
    }
    // The flag dropping ends the loop, but threads may still be finishing, so they are waited for
    // before tiles are counted.
    ASSERT_TRUE(ThreadManager::WaitForAll(60));

    EXPECT_EQ(HardModeProgress, 100);
    // The set drops repeated values, so this asks for at least six different ones and not merely
    // six frames.
    EXPECT_GT(progressShown.size(), 5u);
    EXPECT_GT(Count(TileID::Pearlstone), 20000);
    EXPECT_GT(Count(evilStone), evilBefore + 10000);
}

TEST(Hardmode, AConversionIsFinishedByWhoeverWaitsForIt) {
    RunningGame game;
    SmallWorld world(4200, 600);
    InitializeGameData();
    world.Fill(0, 200, 4200, 20, TileID::Stone);
    StartHardmode();
    // Nothing here runs frames or snippets. The request to end comes straight after the start, yet
    // the conversion must still run to its end within the wait.
    ThreadManager::TerminateAll();
    ASSERT_TRUE(ThreadManager::WaitForAll(120));
    EXPECT_FALSE(IsGeneratingHardMode);
    EXPECT_GT(Count(TileID::Pearlstone), 1000);
}

TEST(Hardmode, ConversionsFollowTheirRules) {
    SmallWorld world;
    InitializeGameData();
    struct Case {
        int kind;
        int tile;
        int wall;
        int newTile;
        int newWall;
    };
    namespace Kind = BiomeConversionID;
    // Tile and wall are converted independently: in the last row purity leaves the moss alone but
    // changes the wall behind it. The third row expects neither to change.
    for (const Case c : {
             Case{Kind::Corruption, TileID::GreenMoss, WallID::Sandstone, TileID::Ebonstone, WallID::CorruptSandstone},
             Case{Kind::Crimson, TileID::JungleGrass, WallID::HallowUnsafe3, TileID::CrimsonJungleGrass,
                  WallID::CrimsonUnsafe3},
             Case{Kind::Hallow, TileID::JungleGrass, WallID::Planked, TileID::JungleGrass, WallID::Planked},
             Case{Kind::Hallow, TileID::GolfGrass, WallID::GrassUnsafe, TileID::GolfGrassHallowed,
                  WallID::HallowedGrassUnsafe},
             Case{Kind::GlowingMushroom, TileID::JungleGrass, WallID::JungleUnsafe, TileID::MushroomGrass,
                  WallID::MushroomUnsafe},
             Case{Kind::Snow, TileID::Ebonstone, WallID::DirtUnsafe, TileID::IceBlock, WallID::SnowWallUnsafe},
             Case{Kind::Sand, TileID::Grass, WallID::IceUnsafe, TileID::HardenedSand, WallID::Sandstone},
             Case{Kind::Dirt, TileID::SnowBlock, WallID::SnowWallUnsafe, TileID::Grass, WallID::DirtUnsafe},
             Case{Kind::Purity, TileID::FleshIce, WallID::CorruptGrassUnsafe, TileID::IceBlock, WallID::JungleUnsafe},
             Case{Kind::Purity, TileID::GreenMoss, WallID::Cave7Echo, TileID::GreenMoss, WallID::Cave7Unsafe},
         }) {
        // The same cell serves every row, so tile and wall are both written anew before each
        // conversion.
        world.Fill(100, 300, 1, 1, c.tile);
        Main::tile(100, 300).wall(c.wall);
        Convert(100, 300, c.kind, 1);
        EXPECT_EQ(Main::tile(100, 300).type(), c.newTile) << c.kind << " on " << c.tile;
        EXPECT_EQ(Main::tile(100, 300).wall(), c.newWall) << c.kind << " on " << c.wall;
    }
}

TEST(Hardmode, AltarsSeedTheThreeTiersInTurnAndKeepTheirOres) {
    SmallWorld world;
    InitializeGameData();
    world.Fill(0, 150, 400, 400, TileID::Stone);
    // -1 marks a tier whose ore is not chosen yet. The tiers are global, so they are reset here.
    SavedOreTiers::Cobalt = SavedOreTiers::Mythril = SavedOreTiers::Adamantite = -1;
    SmashAltar(100, 100);
    EXPECT_EQ(altarCount, 0);

    Main::hardMode = true;
    SmashAltar(100, 100);
    const int firstOre = SavedOreTiers::Cobalt;
    const int firstYield = Count(firstOre);
    EXPECT_GT(firstYield, 100);
    EXPECT_EQ(SavedOreTiers::Mythril, -1);

    // Altars two and three settle the other two tiers and the fourth comes round to the first
    // again, which is why the count of firstOre must grow past its first yield.
    for (int altar = 0; altar < 3; altar++) {
        SmashAltar(100, 100);
    }
    EXPECT_THAT(SavedOreTiers::Adamantite, testing::AnyOf(TileID::Adamantite, TileID::Titanium));
    EXPECT_EQ(SavedOreTiers::Cobalt, firstOre);
    EXPECT_GT(Count(firstOre), firstYield);
}

} // namespace
} // namespace sod::WorldGen
