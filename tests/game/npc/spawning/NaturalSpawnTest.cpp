#include "base/utils/AnyOf.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/spawning/natural/SpawnChoice.h"
#include "game/npc/spawning/natural/SpawnRates.h"
#include "game/npc/spawning/natural/SpawnSearch.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/state/FrameState.h"
#include "game/world/collision/SolidQueries.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod::Spawning {
namespace {

using Tally = std::map<int, int>;

class NaturalSpawnTest : public testing::Test {
protected:
    static constexpr int kHome = 500;
    static constexpr int kMeadow = 200;
    static constexpr int kDirt = 350;
    static constexpr int kCavern = 600;
    static constexpr int kUnderworld = 1100;
    static constexpr int kDraws = 2000;

    NaturalSpawnTest() {
        InitializeGameData();
        NPC::SetWorldSpecificMonstersByWorldID();
        NPC::fireFlyChance = NPC::butterflyChance = NPC::stinkBugChance = NPC::fireFlyFriendly = 999999;
        Main::spawnTileX() = kHome;
        Main::maxActivePlayers = 1;
        Main::time = Main::dayLength / 2;
        player.active = true;
    }

    /// Lays a floor across the world and stands the player on it.
    void StandOn(int tileType, int row) {
        SmallWorld::Fill(0, row, Main::maxTilesX, 3, tileType);
        player.SetBottom({kHome * 16, row * 16});
    }

    static void FillAbove(int floorRow, int height, const std::function<void(Tile)>& change) {
        for (int x = kHome - 100; x < kHome + 100; x++) {
            for (int y = floorRow - height; y < floorRow; y++) {
                change(Main::tile(x, y));
            }
        }
    }

    /// Counts the creatures by type and removes them.
    static void Collect(Tally& tally) {
        for (int slot = 0; slot < Main::maxNPCs; slot++) {
            if (std::exchange(Main::npc[slot].active, false)) {
                tally[Main::npc[slot].type]++;
            }
        }
        Main::npc.ReleaseParked();
    }

    /// What comes of many won rolls.
    static Tally Draw() {
        Tally tally;
        for (int draw = 0; draw < kDraws; draw++) {
            SpawnAttempt attempt(0, Census::Take());
            if (WorkOutRates(attempt) && FindSpawnTile(attempt)) {
                SurveySpawnTile(attempt);
                ChooseAndSpawn(attempt);
            }
            Collect(tally);
        }
        return tally;
    }

    static double Share(const Tally& tally, std::initializer_list<int> types) {
        int wanted = 0;
        int all = 0;
        for (const auto& [type, count] : tally) {
            all += count;
            wanted += IsAnyOf(type, types) ? count : 0;
        }
        return ToDouble(wanted) / all;
    }

    static std::pair<int, int> WaitAndLimit() {
        SpawnAttempt attempt(0, Census::Take());
        WorkOutRates(attempt);
        return {NPC::spawnRate, NPC::maxSpawns};
    }

    SmallWorld world{1000, 1200};
    Player& player = Main::player[0];
};

TEST_F(NaturalSpawnTest, AMeadowHasSlimesByDayAndZombiesAndEyesByNight) {
    using namespace NPCID;
    StandOn(TileID::Grass, kMeadow);
    const Tally day = Draw();
    EXPECT_NEAR(Share(day, {BlueSlime}), 0.87, 0.03);
    EXPECT_GT(Share(day, {Bunny, Squirrel, SquirrelRed, Bird, BirdBlue, BirdRed}), 0.08);

    Main::dayTime = false;
    const Tally night = Draw();
    const double eyes = Share(night, {DemonEye, CataractEye, SleepyEye, DialatedEye, GreenEye, PurpleEye});
    const double zombies = Share(night, {Zombie, BaldZombie, PincushionZombie, SlimedZombie, SwampZombie, TwiggyZombie,
                                         FemaleZombie, TorchZombie});
    EXPECT_NEAR(eyes / (eyes + zombies), 1.0 / 6, 0.03);
    EXPECT_GT(eyes + zombies, 0.8);

    Main::bloodMoon = true;
    EXPECT_NEAR(Share(Draw(), {BloodZombie, Drippler}), 1.0 / 3, 0.04);
}

TEST_F(NaturalSpawnTest, EachPlaceHasItsOwnCreatures) {
    using namespace NPCID;
    struct Scene {
        int ground;
        int row;
        void (Player::*zone)(bool);
        int type;
        double share; ///< Newcomers may take up to a third of it.
    };
    const Scene scenes[] = {
        {TileID::Dirt, kDirt, nullptr, BlueSlime, 0.73},
        {TileID::Stone, kCavern, nullptr, CaveBat, 0.245},
        {TileID::IceBlock, kCavern, &Player::SetZoneSnow, IceBat, 0.31},
        {TileID::JungleGrass, kCavern, &Player::SetZoneJungle, SpikedJungleSlime, 0.227},
        {TileID::Ash, kUnderworld, nullptr, Hellbat, 0.453},
        {TileID::Sand, kMeadow, nullptr, Vulture, 0.917},
        {TileID::CorruptGrass, kMeadow, &Player::SetZoneCorrupt, EaterofSouls, 0.985},
        {TileID::CrimsonGrass, kMeadow, &Player::SetZoneCrimson, FaceMonster, 0.44},
        {TileID::Meteorite, kMeadow, &Player::SetZoneMeteor, MeteorHead, 1},
        {TileID::Grass, kMeadow, &Player::SetZoneTowerStardust, StardustSoldier, 0.375},
        {TileID::Cloud, 70, nullptr, Harpy, 0.96},
    };
    const ScopedValue pillars(NPC::LunarApocalypseIsUp, true);
    for (const Scene& scene : scenes) {
        StandOn(scene.ground, scene.row);
        if (scene.zone) {
            (player.*scene.zone)(true);
        }
        const Tally drawn = Draw();
        EXPECT_GT(Share(drawn, {scene.type}), scene.share * 2 / 3) << "on tile " << scene.ground;
        for (const Scene& other : scenes) {
            EXPECT_TRUE(other.type == scene.type || Share(drawn, {other.type}) < other.share / 3)
                << other.type << " on tile " << scene.ground;
        }
        if (scene.zone) {
            (player.*scene.zone)(false);
        }
    }
}

TEST_F(NaturalSpawnTest, TheDungeonNeedsItsWallsAndChangesWithTheWorldsProgress) {
    StandOn(TileID::BlueDungeonBrick, kCavern);
    player.SetZoneDungeon(true);
    EXPECT_TRUE(Draw().empty());

    FillAbove(kCavern, 3, [](Tile tile) { tile.wall(WallID::BlueDungeonTileUnsafe); });
    EXPECT_EQ(Share(Draw(), {NPCID::DungeonGuardian}), 1);

    NPC::downedBoss3 = true;
    const Tally opened = Draw();
    EXPECT_NEAR(Share(opened, {NPCID::BoundMechanic}), 0.19, 0.04);
    EXPECT_GT(Share(opened, {NPCID::AngryBones}), 0.15);
    EXPECT_EQ(Share(opened, {NPCID::DungeonGuardian, NPCID::HellArmoredBones}), 0);

    NPC::savedMech = NPC::downedPlantBoss = Main::hardMode = true;
    const Tally late = Draw();
    EXPECT_GT(Share(late, {NPCID::HellArmoredBones}), 5 * Share(late, {NPCID::BlueArmoredBones}));
}

TEST_F(NaturalSpawnTest, WaterBringsFishAndHoneyNothing) {
    StandOn(TileID::JungleGrass, kCavern);
    FillAbove(kCavern, 5, [](Tile tile) { tile.liquid(255); });
    EXPECT_EQ(Share(Draw(), {NPCID::Piranha}), 1);

    FillAbove(kCavern, 5, [](Tile tile) { tile.honey(true); });
    EXPECT_TRUE(Draw().empty());
}

TEST_F(NaturalSpawnTest, ATownHasOnlyCrittersUntilTheBloodMoon) {
    StandOn(TileID::Grass, kMeadow);
    Main::dayTime = false;
    player.townNPCs = 3;
    const Tally peace = Draw();
    EXPECT_GT(Share(peace, {NPCID::Owl}), 0.1);
    for (const auto& [type, count] : peace) {
        NPC sample;
        sample.SetDefaults(type);
        EXPECT_EQ(sample.damage, 0) << type;
    }

    Main::bloodMoon = true;
    EXPECT_EQ(Share(Draw(), {NPCID::Owl}), 0);
}

TEST_F(NaturalSpawnTest, EventsReplaceTheUsualCreatures) {
    using namespace NPCID;
    StandOn(TileID::Grass, kMeadow);
    Main::eclipse = true;
    const Tally eclipse = Draw();
    EXPECT_GT(Share(eclipse, {SwampThing}), 0.15);
    EXPECT_EQ(Share(eclipse, {BlueSlime, Reaper, Psycho}), 0);

    Main::dayTime = false;
    Main::pumpkinMoon = true;
    NPC::waveNumber = 20;
    EXPECT_EQ(Share(Draw(), {Durezozu, MourningWood, HeadlessHorseman}), 1);

    SiegeEvent::Ongoing = true;
    player.SetZoneOldOneArmy(true);
    EXPECT_TRUE(Draw().empty());

    Main::invasionType = InvasionID::GoblinArmy;
    Main::invasionSize = 50;
    Main::invasionX = kHome;
    EXPECT_EQ(Share(Draw(), {GoblinPeon, GoblinThief, GoblinWarrior, GoblinSorcerer, GoblinArcher}), 1);
}

TEST_F(NaturalSpawnTest, RatesFollowHourDepthAndBuffsWithinTheirBounds) {
    StandOn(TileID::Grass, kMeadow);
    EXPECT_EQ(WaitAndLimit(), std::pair(360, 5)) << "an empty scene fills sooner";

    player.nearbyActiveNPCs = 100;
    EXPECT_EQ(WaitAndLimit(), std::pair(600, 5));
    player.HeldItem().type = ItemID::WaterCandle;
    EXPECT_EQ(WaitAndLimit(), std::pair(450, 7));
    player.SetZonePeaceCandle(true);
    EXPECT_EQ(WaitAndLimit(), std::pair(600, 5)) << "the candles cancel";

    Main::dayTime = false;
    EXPECT_EQ(WaitAndLimit(), std::pair(360, 6));
    Main::bloodMoon = true;
    EXPECT_EQ(WaitAndLimit(), std::pair(108, 10));
    player.enemySpawns = true;
    EXPECT_EQ(WaitAndLimit(), std::pair(60, 15)) << "the bounds";
    Main::snowMoon = true;
    EXPECT_EQ(WaitAndLimit(), std::pair(20, 11));

    player.enemySpawns = false;
    StandOn(TileID::Stone, kCavern);
    EXPECT_EQ(WaitAndLimit(), std::pair(240, 9)) << "no moon reaches the caverns";
}

TEST_F(NaturalSpawnTest, TheSpawnerPutsCreaturesOnTheGroundOffScreenUpToTheLimit) {
    StandOn(TileID::Stone, kMeadow);
    constexpr int kTicks = 36000;
    int spawned = 0;
    for (int tick = 0; tick < kTicks; tick++) {
        NPC::SpawnNPC();
        if (NPC& npc = Main::npc[0]; std::exchange(npc.active, false)) {
            spawned++;
            EXPECT_NEAR(npc.Bottom().Y, kMeadow * 16, 1);
            EXPECT_GT(Abs(npc.Center().X - player.Center().X), NPC::sWidth / 2);
        }
    }
    EXPECT_NEAR(spawned, 90, 30);

    player.nearbyActiveNPCs = 5;
    for (int tick = 0; tick < kTicks; tick++) {
        NPC::SpawnNPC();
    }
    EXPECT_FALSE(Main::npc[0].active);
}

TEST_F(NaturalSpawnTest, NothingStartsInsideAWall) {
    StandOn(TileID::Stone, kCavern);
    // Shafts, each just wide enough to be chosen.
    for (int x = 0; x < Main::maxTilesX; x += 4) {
        SmallWorld::Fill(x, kCavern - 100, 2, 100, TileID::Stone);
    }
    int wide = 0;
    for (int draw = 0; draw < kDraws; draw++) {
        SpawnAttempt attempt(0, Census::Take());
        if (WorkOutRates(attempt) && FindSpawnTile(attempt)) {
            SurveySpawnTile(attempt);
            ChooseAndSpawn(attempt);
        }
        for (NPC& npc : ActiveNPCs()) {
            if (!npc.noTileCollide && npc.width <= 32) {
                EXPECT_FALSE(Collision::SolidCollision(npc.position, npc.width, npc.height)) << npc.TypeName();
                wide += npc.width > 16;
            }
            npc.active = false;
        }
        Main::npc.ReleaseParked();
    }
    EXPECT_GT(wide, 50);
}

TEST_F(NaturalSpawnTest, AVariantKeepsItsFeetOnTheGround) {
    StandOn(TileID::Stone, kMeadow);
    SpawnAttempt attempt(0, Census::Take());
    attempt.spawnTileX = kHome;
    attempt.spawnTileY = kMeadow;
    attempt.Spawn(NPCID::BlueSlime);
    for (const int variant : {NPCID::GreenSlime, NPCID::PurpleSlime, NPCID::Pinky}) {
        attempt.Become(variant);
        EXPECT_EQ(attempt.Spawned().Bottom().Y, kMeadow * 16);
    }
}

TEST_F(NaturalSpawnTest, RainingSlimesStayInsideTheWorld) {
    player.SetBottom({(Main::maxTilesX - 20) * 16, kMeadow * 16 + 1000});
    player.nearbyActiveNPCs = 5;
    Main::slimeRain = true;
    for (int tick = 0; tick < 40000; tick++) {
        NPC::SpawnNPC();
    }
    EXPECT_GT(NPC::CountNPCS(NPCID::BlueSlime), 50);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        EXPECT_LT(Main::npc[slot].position.X, Main::rightWorld);
    }
}

} // namespace
} // namespace sod::Spawning
