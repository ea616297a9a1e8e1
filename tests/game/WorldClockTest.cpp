/*
 * Runs the world's clocks tick by tick and checks the rules they keep: the length of days, moon
 * phases, rain, the march of an invasion and the frames of animations. The fixture supplies a
 * small world and the game's data, and the tests call Main's update functions directly, without a
 * running game loop. State lives in Main's globals, so each test first sets the values it depends
 * on.
 */
#include <gtest/gtest.h>

#include "app/loop/Animations.h"
#include "content/ids/GameStateIDs.h"
#include "game/entities/PlayerPool.h"
#include "game/events/Invasions.h"
#include "game/state/CritterCages.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/time/WorldClock.h"
#include "game/world/WorldEvents.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

struct WorldClock : testing::Test {
    // The member world is built before this body runs, so the small world exists by the time the
    // game's data is loaded.
    WorldClock() { InitializeGameData(); }

    SmallWorld world;
};

TEST_F(WorldClock, ThirtyDaysKeepTheirLengthsAndBringMoonsAndRain) {
    // Rain is a matter of chance, and loading the game's data has drawn from the stream.
    Main::rand().SetSeed(7);
    Main::time = 0;
    int showers = 0;
    // Sixty halves make thirty days, starting with a day. The moon moves on after two halves and
    // comes round after eight days: half 15 gives phase 7, half 16 gives 0 again.
    for (int half = 0; half < 60; half++) {
        ASSERT_EQ(Main::moonPhase, half / 2 % 8);
        int ticks = 0;
        for (const bool day = Main::dayTime; Main::dayTime == day; ticks++) {
            const bool wasRaining = Main::raining;
            Main::UpdateTime();
            // Counts the ticks on which rain begins, not those on which it falls.
            showers += Main::raining && !wasRaining;
            ASSERT_EQ(Main::raining, Main::maxRaining > 0);
        }
        // The tick that passes the limit is counted too, hence one more than 54000 for a day and
        // 32400 for a night.
        ASSERT_EQ(ticks, half % 2 == 0 ? 54001 : 32401);
    }
    EXPECT_GT(showers, 0);
}

TEST_F(WorldClock, AnArmyMarchesToTheSpawnPointAndIsBeaten) {
    Main::StartInvasion(InvasionID::PirateInvasion);
    // Without an active player of enough life the call does nothing. The same call works once
    // player 0 is active with 200.
    EXPECT_EQ(Main::invasionType, InvasionID::None);
    Main::player[0].active = true;
    Main::player[0].statLifeMax = 200;
    // As a moon has left it.
    Main::invasionWaveMax = 20;
    Main::StartInvasion(InvasionID::PirateInvasion);
    EXPECT_EQ(Main::invasionSize, 180);
    // Reads the news flag and clears it, so that the check at the end sees a fresh one for the
    // defeat.
    EXPECT_TRUE(std::exchange(Main::isWorldNews, false));
    EXPECT_EQ(Main::invasionWaveMax, 1);
    // One tick for each column of the world is enough for the army to reach the spawn point from
    // the edge.
    for (int tick = 0; tick < Main::maxTilesX; tick++) {
        Main::UpdateInvasion();
    }
    EXPECT_EQ(Main::invasionX, Main::spawnTileX());
    Main::invasionSize = 0;
    Main::UpdateInvasion();
    EXPECT_EQ(Main::invasionType, InvasionID::None);
    EXPECT_TRUE(Main::isWorldNews);
}

TEST_F(WorldClock, AnimationsKeepToTheirCyclesAndSheets) {
    Main::DiscoR = 255;
    Main::DiscoG = Main::DiscoB = Main::DiscoStyle = 0;
    // After 217 ticks the colour has gone through its styles and is back at pure red and style 0,
    // where it began.
    for (int tick = 0; tick < 217; tick++) {
        Main::DoUpdate_AnimateDiscoRGB();
    }
    EXPECT_EQ(Main::DiscoColor(), Color(255, 0, 0));
    EXPECT_EQ(Main::DiscoStyle, 0);
    const ScopedValue onView(Main::critterCage, true);
    // The limits are checked on each tick, because a frame beyond its sheet might show for one
    // tick only and be gone at the end.
    for (int tick = 0; tick < 20000; tick++) {
        Main::AnimateTiles_CritterCages();
        ASSERT_LE(std::ranges::max(Main::fishBowlFrame), 16);
        ASSERT_LE(std::ranges::max(Main::seagullCageFrame), 26);
        ASSERT_LE(std::ranges::max(Main::birdCageFrame), 18);
        ASSERT_LE(std::ranges::max(Main::penguinCageFrame), 15);
    }
}

} // namespace
} // namespace sod
