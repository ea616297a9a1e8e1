#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/Chest.h"
#include "game/entities/NPCPool.h"
#include "game/entities/WorldFileData.h"
#include "game/items/chests/ChestPool.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/CreateWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "game/worldgen/pipeline/SpecialSeeds.h"
#include "game/worldgen/pipeline/TileDigest.h"
#include "game/worldgen/pipeline/WorldAudit.h"
#include "game/worldgen/pipeline/WorldGenerator.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"
#include "support/TempUserData.h"

namespace sod::WorldGen {

namespace {

class WholeWorld : public testing::Test {
protected:
    WholeWorld() {
        InitializeGameData();
        Main::maxTilesX = WorldSizeSmallX;
        Main::maxTilesY = WorldSizeSmallY;
    }

    ~WholeWorld() override { ProcessSpecialSeeds(""); }

    static void Generate(int seed) {
        generatingWorld = true;
        clearWorld();
        GenerateWorld(seed);
        generatingWorld = false;
    }

    static int Count(int type) {
        int count = 0;
        Cells::ForWorld(0, [&](int x, int y) { count += ToInt(Cells::Holds(x, y, type)); });
        return count;
    }

    static void ExpectPrizesInChests() {
        std::set<int> loot;
        for (const auto& chest : Main::chest) {
            if (chest) {
                for (const Item& item : chest->item) {
                    loot.insert(item.type);
                }
            }
        }
        for (const int type :
             {ItemID::PiranhaGun, ItemID::StormTigerStaff, ItemID::Muramasa, ItemID::ShadowKey,
              ItemID::LihzahrdPowerCell, ItemID::ShinyRedBalloon, ItemID::Starfury, GenVars::hellChestItem[0]}) {
            EXPECT_TRUE(loot.contains(type)) << "item " << type;
        }
    }

    static void ExpectLandmarks() {
        EXPECT_TRUE(Main::tileDungeon[Main::tile(Main::dungeonX, Main::dungeonY).type()]);
        EXPECT_LT(Main::dungeonY, Main::worldSurface);
        EXPECT_EQ(Main::tile(GenVars::lAltarX, GenVars::lAltarY).wall(), WallID::LihzahrdBrickUnsafe);
        EXPECT_GT(Count(TileID::Traps), 50);
    }

    const TempUserData userData;
    SmallWorld world;
};

TEST_F(WholeWorld, HasEveryLandAndASafeSpawnAndRepeatsForItsSeed) {
    const auto solid = Main::tileSolid;
    Generate(2024);
    for (const int type :
         {TileID::Grass, TileID::Trees, TileID::Sand, TileID::SnowBlock, TileID::JungleGrass, TileID::MushroomGrass,
          TileID::Ash, TileID::Hellstone, TileID::Heart, TileID::Pots, TileID::Sandstone, TileID::Granite,
          TileID::Marble, TileID::Hive, TileID::WoodenBeam, TileID::BreakableIce, TileID::MatureHerbs,
          SavedOreTiers::Gold, crimson ? TileID::CrimsonGrass : TileID::CorruptGrass}) {
        EXPECT_GT(Count(type), 50) << "tile " << type;
    }
    for (const int x : {60, Main::maxTilesX - 60}) {
        EXPECT_EQ(Main::tile(x, Cells::Ground(x, 0, Main::maxTilesY) - 5).liquid(), 255);
    }
    const Point spawn(Main::spawnTileX(), Main::spawnTileY());
    EXPECT_TRUE(Main::tile(spawn.X, spawn.Y).active());
    EXPECT_LE(spawn.Y, Main::worldSurface);
    EXPECT_EQ(Main::tile(spawn.X, spawn.Y - 1).liquid(), 0);
    EXPECT_TRUE(std::ranges::equal(Main::tileSolid, solid));
    ExpectLandmarks();
    ExpectPrizesInChests();
    EXPECT_THAT(AuditGeneratedWorld(), testing::IsEmpty());

    // A seed keeps its world. Update this only with a change that is meant to give new worlds.
    constexpr uint64_t kWorldOfSeed2024 = 0xf9d4ab973781878c;
    EXPECT_EQ(TileDigest(), kWorldOfSeed2024);
    Generate(2024);
    EXPECT_EQ(TileDigest(), kWorldOfSeed2024);

    // The audit does notice damage.
    Main::tile(Main::chest[0]->x, Main::chest[0]->y).active(false);
    EXPECT_THAT(AuditGeneratedWorld(),
                testing::IsSupersetOf({testing::HasSubstr("is not whole"), testing::HasSubstr("has no tiles")}));
}

TEST_F(WholeWorld, TheSeedOfEveryModeGivesAnInvertedHive) {
    ProcessSpecialSeeds("Run Caged Elk");
    Generate(3);
    EXPECT_TRUE(Main::zenithWorld && Main::drunkWorld && Main::remixWorld && Main::fedBigOwlsWorld);
    EXPECT_GT(Main::spawnTileY(), Main::UnderworldLayer());
    EXPECT_GT(Count(TileID::Hive), 1000);
    for (const int way : {-10, -6, 6, 10}) {
        EXPECT_TRUE(Main::tileDungeon[Main::tile(Main::dungeonX + way, Main::dungeonY).type()])
            << "a pit where the cultists stand";
    }
}

TEST_F(WholeWorld, AFailureIsReportedAndLeadsBackToTheList) {
    const Log::Capture log;
    const auto solid = Main::tileSolid;
    const auto fail = +[](const std::string&) { throw InvalidOperationException("out of rock"); };
    WorldGenerator::OnPassFinished.Add(fail);
    generatingWorld = true;
    worldGenCallback(nullptr);
    WorldGenerator::OnPassFinished.Remove(fail);
    EXPECT_EQ(Main::menuMode(), MenuModes::WorldSelect);
    EXPECT_THAT(Main::statusText, testing::HasSubstr("out of rock"));
    EXPECT_TRUE(log.Contains("out of rock"));
    EXPECT_FALSE(generatingWorld || gen || noTileActions);
    EXPECT_TRUE(std::ranges::equal(Main::tileSolid, solid));
}

TEST(CreateNewWorld, SavesTheWorldFromAWorkerAndReturnsToTheList) {
    BootedGame game;
    Main::maxTilesX = WorldSizeSmallX;
    Main::maxTilesY = WorldSizeSmallY;
    Main::worldName = "Meadow";
    Main::ActiveWorldFileData = WorldFile::CreateMetadata(Main::worldName, false, GameModeID::Normal);
    Main::ActiveWorldFileData->SetSeed("meadow");
    Main::menuMode() = MenuModes::Status;
    const auto progress = std::make_shared<GenerationProgress>();

    CreateNewWorld(progress);
    ASSERT_TRUE(ThreadManager::WaitForAll(300));

    EXPECT_FALSE(generatingWorld);
    EXPECT_DOUBLE_EQ(progress->TotalProgress(), 1);
    EXPECT_EQ(Main::menuMode(), MenuModes::WorldSelect);
    EXPECT_TRUE(WorldFile::IsValidWorld(Main::ActiveWorldFileData->Path, false));

    // The guide comes back from the file at the spawn, and the old man at the dungeon.
    UserManagement::PrimaryPlayer->LoadState();
    Main::npc.Reset();
    WorldFile::LoadWorld(false);
    ASSERT_EQ(NPC::CountNPCS(NPCID::Guide), 1);
    const Vector2 spawn(Main::spawnTileX() * 16, Main::spawnTileY() * 16);
    EXPECT_LT(Main::npc[NPC::FindFirstNPC(NPCID::Guide)].Distance(spawn), 48);
    ASSERT_EQ(NPC::CountNPCS(NPCID::OldMan), 1);
    EXPECT_NEAR(Main::npc[NPC::FindFirstNPC(NPCID::OldMan)].Center().X / 16, Main::dungeonX, 3);
}

} // namespace

} // namespace sod::WorldGen
