/*
 * Covers how dust slots are handed out, refused, reused and cloned. Spawn goes through
 * Dust::NewDust, so each test sees the same limits as the game: the area around the screen, the
 * pause and the thinning of a busy pool.
 */
#include "content/ids/DustID.h"
#include "game/entities/DustPool.h"
#include "game/entities/NPCPool.h"
#include "game/state/FrameState.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

class DustPool : public testing::Test {
protected:
    static int Spawn(Vector2 position = {100, 100}) { return Dust::NewDust(position, 0, 0, DustID::RainbowMk2); }

    SmallWorld world;
};

TEST_F(DustPool, TheLastEntryFreedIsTheNextUsed) {
    EXPECT_EQ(Spawn(), 0);
    EXPECT_EQ(Spawn(), 1);
    EXPECT_EQ(Spawn(), 2);
    Dust::SetNotActive(Main::dust[1]);
    // Freeing a slot twice must count once, or the active count would be wrong and the slot could
    // be handed out twice.
    Dust::SetNotActive(Main::dust[1]);
    EXPECT_EQ(Dust::activeDustCount, 2);
    EXPECT_EQ(Spawn(), 1);
    EXPECT_EQ(Main::dust[1].position, Vector2(104, 104));
    EXPECT_EQ(Main::dust[1].frame.X, 670);
    EXPECT_EQ(Main::dust[1].frame.Y / 30, 2);
}

TEST_F(DustPool, DustThatNobodyWouldSeeIsRefused) {
    EXPECT_EQ(Spawn({-401, 0}), Dust::Refused);
    // Comparisons with NaN are false, so a range check has to be written to refuse it.
    EXPECT_EQ(Spawn({NAN, 0}), Dust::Refused);
    EXPECT_NE(Spawn({Main::screenWidth() + 405, 0}), Dust::Refused);
    Main::gamePaused = true;
    EXPECT_EQ(Spawn(), Dust::Refused);
}

TEST_F(DustPool, ABusyPoolThinsSpawnsAndAFullOneRefuses) {
    int attempts = 0;
    for (; Dust::freeDustCount > 0; ++attempts) {
        Spawn();
    }
    // The upper five tenths let through 4/5, 3/4, 1/2, 1/3 and 1/4 of the spawns.
    EXPECT_NEAR(attempts, 3000 + 750 + 800 + 1200 + 1800 + 2400, 400);
    EXPECT_EQ(Spawn(), Dust::Refused);
    // A full pool still returns a dust, but an inactive one.
    EXPECT_FALSE(Dust::CloneDust(0).active);
}

TEST_F(DustPool, ACloneTakesTheLookAndTheAttachmentButNotTheSlot) {
    Dust& original = Dust::NewDustPerfect({50, 60}, DustID::Torch, Vector2(1, 2));
    original.customData = Main::npc[7];
    original.noLightEmittence = true;
    const Dust& clone = Dust::CloneDust(original);
    EXPECT_EQ(clone.dustIndex, 1);
    EXPECT_EQ(clone.velocity, Vector2(1, 2));
    EXPECT_FALSE(clone.noLightEmittence);
    EXPECT_EQ(clone.customData.AsNPC(), &Main::npc[7]);
    EXPECT_EQ(clone.customData.AsPlayer(), nullptr);
}

TEST_F(DustPool, ABoxHasFourMarkersToAStep) {
    Dust::QuickBox({0, 0}, {32, 32}, -3, Color::White);
    Dust::QuickBox({0, 0}, {32, 32}, 0, Color::White);
    // Twelve markers are three steps for both calls together, so step counts of -3 and 0 are
    // accepted.
    EXPECT_EQ(Dust::activeDustCount, 12);
}

} // namespace
} // namespace sod
