/*
 * Runs the world's growth, spreading and census code on small prepared patches and counts the
 * tiles that result. Long processes go through PassDays, which repeats UpdateWorld, while others
 * call a single step directly. Much of it is random, so the tests use many ticks or trials and
 * check bounds or averages. Hard mode, frozen time, the client role and defeated bosses are global
 * state that alters the outcome and must be set first.
 */
#include "game/world/growth/WorldUpdate.h"
#include "content/ids/TileID.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativePowers.h"
#include "game/entities/NPC.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Census.h"
#include "game/world/growth/DezazudiBulbs.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Meteors.h"
#include "game/world/growth/Plants.h"
#include "game/world/hardmode/Spreading.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

namespace sod::WorldGen {
namespace {

constexpr int kGround = 120;
constexpr int kTicksPerDay = 86400;

class LivingWorld : public testing::Test {
protected:
    LivingWorld() { InitializeGameData(); }

    /// Plays at twenty times the speed, a frame to a tick.
    static void PassDays(double days) {
        Main::desiredWorldTilesUpdateRate = 20;
        // A day is 86400 / 20 = 4320 updates, so half a day is 2160.
        for (int tick = 0; tick < days * kTicksPerDay / 20; tick++) {
            XNAEmberRunner::_frame++;
            UpdateWorld();
        }
    }

    static int Count(std::integral auto... types) {
        return Growth::Count(0, 0, Main::maxTilesX, Main::maxTilesY, types...);
    }

    SmallWorld world;
};

TEST_F(LivingWorld, AGuestLeavesPlantsAndWaterToItsHost) {
    // As a client, the game must change neither plants nor liquid by itself, even with the water
    // already queued to flow.
    const ScopedValue role(Main::netMode, Main::kClientOnly);
    world.Fill(100, kGround, 100, 5, TileID::Grass);
    const Tile water = Main::tile(150, kGround - 20);
    water.liquid(255);
    Liquid::AddWater(150, kGround - 20);
    PassDays(1);
    EXPECT_EQ(Count(TileID::Plants, TileID::Plants2, TileID::Vines, TileID::VineFlowers), 0);
    EXPECT_EQ(water.liquid(), 255);
}

TEST_F(LivingWorld, OverDaysGrassSpreadsSaplingsGrowAndHerbsBloom) {
    world.Fill(20, kGround, 100, 5, TileID::Dirt);
    // A single grass tile at column 70 is the source for the whole dirt strip.
    world.Fill(70, kGround, 1, 1, TileID::Grass);
    world.Fill(150, kGround, 60, 5, TileID::Grass);
    world.Fill(250, kGround, 20, 5, TileID::SnowBlock);
    for (const int x : {160, 180, 200}) {
        ASSERT_TRUE(PlaceTile(x, kGround - 1, TileID::Saplings, true));
    }
    constexpr int kShiverthorn = 6;
    // Twenty herbs are planted but just a few need to bloom, as growth is left to chance.
    for (int x = 250; x < 270; x++) {
        ASSERT_TRUE(PlaceAlch(x, kGround - 1, kShiverthorn));
    }

    PassDays(6);

    EXPECT_GT(Growth::Count(20, kGround, 119, kGround, TileID::Grass), 30);
    // The ends of the strip are left out, because dirt there is open to the side and may turn to
    // grass.
    EXPECT_EQ(Growth::Count(30, kGround + 2, 110, kGround + 2, TileID::Grass), 0) << "buried dirt stays bare";
    EXPECT_GT(Count(TileID::Plants, TileID::Plants2), 20);
    // Counts tree cells, not trees, so one grown sapling can be enough.
    EXPECT_GT(Count(TileID::Trees), 10);
    EXPECT_GT(Count(TileID::BloomingHerbs), 2);
}

TEST_F(LivingWorld, StoneIsInfectedOnlyInHardModeAndWhileTimeRuns) {
    world.Fill(100, 300, 100, 100, TileID::Stone);
    world.Fill(150, 350, 2, 2, TileID::Ebonstone);
    PassDays(0.5);
    // The four tiles are the 2 by 2 seed itself, so nothing has spread.
    EXPECT_EQ(Count(TileID::Ebonstone), 4);

    Main::hardMode = true;
    // A reference into the power, so the assignments below switch it directly.
    bool& frozen = CreativePowerManager::Instance().GetPower<CreativePowers::FreezeTime>().Enabled;
    frozen = true;
    PassDays(0.5);
    EXPECT_EQ(Count(TileID::Ebonstone), 4);

    frozen = false;
    PassDays(2);
    EXPECT_GT(Count(TileID::Ebonstone), 50);
}

TEST_F(LivingWorld, EvilCreepsAtItsOddsUnlessSomethingStopsIt) {
    Main::hardMode = true;
    // Returns the average number of tiles infected by one update of a lone crimstone. The ward
    // goes on the four diagonal cells; passing stone makes it part of the plain surroundings and
    // gives the baseline.
    const auto tilesPerUpdate = [&](int ward) {
        constexpr int kTrials = 2000;
        int taken = 0;
        for (int trial = 0; trial < kTrials; trial++) {
            // Refilling the 7 by 7 patch undoes the previous trial. It matches the radius of 3
            // counted below.
            world.Fill(97, 297, 7, 7, TileID::Stone);
            world.Fill(100, 300, 1, 1, TileID::Crimstone);
            for (const Point corner : {Point(99, 299), Point(99, 301), Point(101, 299), Point(101, 301)}) {
                world.Fill(corner.X, corner.Y, 1, 1, ward);
            }
            hardUpdateWorld(100, 300);
            // The seed is counted too, hence the subtraction.
            taken += Growth::CountAround(100, 300, 3, TileID::Crimstone) - 1;
        }
        return taken / ToDouble(kTrials);
    };
    // One tile, and an even chance of another after each, less the tries that hit what is taken.
    EXPECT_NEAR(tilesPerUpdate(TileID::Stone), 1.85, 0.12);
    NPC::downedPlantBoss = true;
    // With this boss defeated the rate must halve, from about 1.85 to 0.92.
    EXPECT_NEAR(tilesPerUpdate(TileID::Stone), 0.92, 0.1);
    EXPECT_EQ(tilesPerUpdate(TileID::Chlorophyte), 0);
    EXPECT_EQ(tilesPerUpdate(TileID::Sunflower), 0);
}

TEST_F(LivingWorld, TheCensusPublishesRoundedSharesAndShowsAnyTrace) {
    // By plain count, 20 pearlstone beside 399 lower blocks would be near 5 percent. The expected
    // 20 fits the upper tiles weighing five times as much: 100 of 499.
    world.Fill(0, 200, 1, 399, TileID::Stone);
    world.Fill(0, 200, 1, 1, TileID::Ebonstone);
    world.Fill(0, 10, 1, 20, TileID::Pearlstone);
    CountTiles(0);
    // The second call for the same column publishes what the first has gathered.
    CountTiles(0);
    EXPECT_EQ(tGood, 20);
    // One tile in 499 is 0.2 percent and would round to nothing, but a trace must show as 1. With
    // no crimson at all the share stays 0.
    EXPECT_EQ(tEvil, 1);
    EXPECT_EQ(tBlood, 0);
}

TEST_F(LivingWorld, ACactusGrowsAndFallsWithItsSand) {
    world.Fill(100, kGround, 30, 3, TileID::Sand);
    // The stone holds up the sand, which would otherwise fall.
    world.Fill(100, kGround + 3, 30, 1, TileID::Stone);
    PlantCactus(115, kGround);
    EXPECT_GT(Count(TileID::Cactus), 2);
    Main::tile(115, kGround).type(TileID::Stone);
    // Changing the type alone does nothing to the plant; reframing the foot is what makes the
    // cactus notice and collapse.
    SquareTileFrame(115, kGround);
    EXPECT_EQ(Count(TileID::Cactus), 0);
}

TEST_F(LivingWorld, PondPlantsNeedTheirDepthAndACattailFlowersAboveTheWater) {
    int x = 60;
    // A lily pad is accepted at depths 7 and 8 but not at 2 or 13, a cattail at 2 and 7 but not at
    // 1 or 8.
    for (const auto [depth, lily, cattail] :
         {std::tuple{1, false, false}, {2, false, true}, {7, true, true}, {8, true, false}, {13, false, false}}) {
        // Each pond gets its own ground 30 columns further on, clear of the last one.
        x += 30;
        world.Fill(x, kGround, 2, 1, TileID::Grass);
        Cells::ForEach(x, kGround - depth, x + 1, kGround - 1, [](int i, int j) { Main::tile(i, j).liquid(255); });
        EXPECT_EQ(PlaceLilyPad(x, kGround - 1), lily) << depth;
        // A position with X above 0 means that the cattail was placed.
        ASSERT_EQ(PlaceCatTail(x + 1, kGround - 1).X > 0, cattail) << depth;
        if (!cattail) {
            continue;
        }
        for (int step = 0; step < 20; step++) {
            GrowCatTail(x + 1, kGround - 1);
        }
        const int top = Cells::Ground(x + 1, 50, kGround);
        // The water's top cell is at kGround - depth, so a smaller row means the plant stands out
        // of it.
        EXPECT_LT(top, kGround - depth);
        // Frames from 180 on are the flowering heads.
        EXPECT_GE(Main::tile(x + 1, top).frameX(), 180);
        KillTile(x + 1, kGround);
        EXPECT_EQ(Growth::Count(x + 1, 50, x + 1, kGround, TileID::Cattail), 0);
    }
}

TEST_F(LivingWorld, OfWhatCanBeSownInWaterOnlyWaterleafLivesThere) {
    constexpr int kWaterleaf = 4;
    constexpr int kShiverthorn = 6;
    for (const auto& [herb, ground] : {std::pair(kWaterleaf, TileID::Sand), {kShiverthorn, TileID::SnowBlock}}) {
        world.Fill(100, kGround, 1, 1, ground);
        const Tile cell = Main::tile(100, kGround - 1);
        // Removes the herb left by the previous pass before the cell is flooded again.
        cell.ClearEverything();
        cell.liquid(255);
        ASSERT_TRUE(PlaceAlch(100, kGround - 1, herb));
        // Planting in water succeeds for both herbs; it is this growth step that destroys the
        // shiverthorn.
        GrowAlch(100, kGround - 1);
        EXPECT_EQ(cell.active(), herb == kWaterleaf);
    }
}

TEST_F(LivingWorld, CrystalsGrowBesideAndBelowTheirStone) {
    Main::hardMode = true;
    // Puts the stone below the rock layer, at a depth where crystals may grow.
    Main::rockLayer = kGround - 20;
    world.Fill(100, kGround, 1, 1, TileID::Pearlstone);
    for (const Point side : {Point(0, 1), {-1, 0}, {1, 0}}) {
        const Tile cell = Main::tile(100 + side.X, kGround + side.Y);
        for (int tries = 0; tries < 2000 && !cell.active(); tries++) {
            for (const Point other : {Point(0, 1), {-1, 0}, {1, 0}}) {
                // Clearing the three cells before a try keeps crystals at the other sides from
                // hindering this one.
                Main::tile(100 + other.X, kGround + other.Y).ClearEverything();
            }
            hardUpdateWorld(100, kGround);
        }
        EXPECT_EQ(cell.type(), TileID::Crystals) << side.X << ' ' << side.Y;
    }
    // The cell above was not cleared in the loops, so a crystal grown there in any try would still
    // be found.
    EXPECT_FALSE(Main::tile(100, kGround - 1).active());
}

TEST_F(LivingWorld, AMeteorCutsACraterUnlessSomethingThatHoldsItemsIsNear) {
    world.Fill(0, kGround, 400, 80, TileID::Dirt);
    for (const int holder : {TileID::Containers, TileID::Dressers, TileID::ItemFrame, TileID::WeaponsRack2,
                             TileID::FoodPlatter, TileID::DisplayDoll}) {
        // The holder stands on the surface 20 columns from the impact and overwrites the one
        // before it. The later impact at 300 is 180 columns away.
        Cells::Stamp({120, kGround - 2}, {2, 2}, holder);
        EXPECT_FALSE(meteor(100, kGround, true)) << holder;
    }
    EXPECT_EQ(Count(TileID::Meteorite), 0);
    EXPECT_TRUE(meteor(300, kGround, true));
    EXPECT_GT(Count(TileID::Meteorite), 200);
    // The centre is hollowed out, with the meteorite lying around it.
    EXPECT_FALSE(Main::tile(300, kGround + 1).active());
    // Drops must be enabled again once the crater is cut.
    EXPECT_FALSE(stopDrops);
}

TEST_F(LivingWorld, ABulbIsCarvedIntoAJungleThatHasNoRoom) {
    // Solid mud offers no open spot, so room has to be dug for the bulb. Its four tiles are a
    // single bulb.
    world.Fill(200, 150, 190, 250, TileID::Mud);
    Main::dungeonX = 50;
    EXPECT_TRUE(GenerateDezazudiBulbOnAllMechsDefeated());
    EXPECT_EQ(Count(TileID::DezazudiBulb), 4);
}

} // namespace
} // namespace sod::WorldGen
