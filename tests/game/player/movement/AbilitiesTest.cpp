/*
 * Grants abilities by setting the player's fields and then calls single update steps, so that the
 * expected numbers come from the step under test. Step drives Motion::UpdateMovement with jump
 * held or released, Tap drives Motion::DashMovement, and the last test calls UpdateLifeRegen
 * directly. The fixture puts the local player in a SmallWorld with a downward speed, so it counts
 * as airborne from the first tick.
 */
#include "content/ids/ArmorIDs.h"
#include "game/entities/PlayerPool.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/WingStatsInitializer.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

/// Runs the movement phase alone, so that abilities can be granted without their equipment.
class AbilitiesTest : public testing::Test {
protected:
    AbilitiesTest() {
        WingStatsInitializer::Load();
        player.position = {2000, 2000};
        player.accRunSpeed = player.maxRunSpeed;
        player.velocity.Y = 1;
    }

    void Step(int ticks, bool jump) {
        for (int i = 0; i < ticks; i++) {
            player.controlJump = jump;
            Motion::UpdateMovement(player);
        }
    }

    // Plays one short key press: a tick with the key down and freshly released before, then a tick
    // with it up. One call therefore advances the dash logic by two ticks.
    void Tap(bool& control, bool& release) {
        control = release = true;
        Motion::DashMovement(player);
        control = false;
        Motion::DashMovement(player);
    }

    SmallWorld world;
    Player& player = Main::LocalPlayer();
};

TEST_F(AbilitiesTest, ExtraJumpsAreSpentOneByOneBeforeRockets) {
    player.hasJumpOption_Cloud = player.hasJumpOption_Blizzard = true;
    player.RefreshDoubleJumps();
    player.rocketBoots = 1;
    player.rocketTime = 7;
    for (const int lift : {22, 11}) {
        // The released tick makes the next one a new press. The two presses give lifts of 22 and
        // 11 while rocketTime stays at 7; the third finds no extra jump left and takes one unit of
        // rocket time.
        Step(1, false);
        Step(1, true);
        EXPECT_EQ(player.jump, lift);
        EXPECT_EQ(player.rocketTime, 7);
    }
    Step(2, false);
    Step(1, true);
    EXPECT_EQ(player.jump, 0);
    EXPECT_EQ(player.rocketTime, 6);
}

TEST_F(AbilitiesTest, WingsLiftUntilTheirTimeIsUpAndThenGlide) {
    player.wings = player.wingsLogic = ArmorIDs::Wing::AngelWings;
    player.gravControl = true;
    for (const float gravity : {1.0f, -1.0f}) {
        player.gravDir = gravity;
        player.velocity.Y = gravity;
        player.wingTime = 100;
        Step(100, true);
        // With gravDir 1 the full climb is -1.5 * 5.01 = -7.515, upwards; with gravDir -1 the sign
        // flips. The 100 ticks use up wingTime exactly, so the next 100 show the glide at a third
        // of maxFallSpeed.
        EXPECT_FLOAT_EQ(player.velocity.Y, -1.5f * 5.01f * gravity);
        Step(100, true);
        EXPECT_FLOAT_EQ(player.velocity.Y, player.maxFallSpeed / 3 * gravity);
    }
}

TEST_F(AbilitiesTest, EveryWingStaysWithinItsSheet) {
    for (int wings = 1; wings < ArmorIDs::Wing::Count; wings++) {
        player.wings = player.wingsLogic = wings;
        player.wingTime = 40;
        for (int tick = 0; tick < 200; tick++) {
            // Jump is held for 170 ticks against a wingTime of 40, then released for 30, so
            // flight, the time after it and free fall are all sampled.
            Step(1, tick < 170);
            ASSERT_TRUE(player.wingFrame >= 0 && player.wingFrame <= 6) << wings;
        }
    }
}

TEST_F(AbilitiesTest, CarpetHoldsThePlayerLevelForFiveSeconds) {
    player.carpet = player.canCarpet = true;
    Step(300, true);
    EXPECT_NEAR(player.velocity.Y, 0, 0.001f);
    // 300 ticks are five seconds at 60 a second; on tick 301 gravity acts again, for the first
    // time.
    Step(1, true);
    EXPECT_NEAR(player.velocity.Y, player.gravity, 0.001f);
}

TEST_F(AbilitiesTest, DashNeedsTwoTapsTheSameWayAndEndsAtRunningSpeed) {
    player.dashType = 1;
    Tap(player.controlLeft, player.releaseLeft);
    Tap(player.controlRight, player.releaseRight);
    // A left tap followed by a right one must not start a dash. The second right tap does, at
    // 16.9, and the key-up tick inside Tap already slows it once by 0.992.
    EXPECT_EQ(player.dashDelay, 0);
    Tap(player.controlRight, player.releaseRight);
    EXPECT_FLOAT_EQ(player.velocity.X, 16.9f * 0.992f);

    // A negative dashDelay means the dash is still running; when it ends, the delay turns to a
    // positive 20 ticks of waiting.
    while (player.dashDelay < 0) {
        Motion::DashMovement(player);
    }
    EXPECT_EQ(player.velocity.X, 3);
    EXPECT_EQ(player.dashDelay, 20);
}

TEST_F(AbilitiesTest, RegenerationFollowsRestAndAfflictions) {
    player.velocity = Vector2::Zero;
    player.statLifeMax2 = 400;
    player.lifeRegenTime = 3600;
    player.UpdateLifeRegen();
    EXPECT_EQ(player.lifeRegen, 11);

    player.poisoned = true;
    player.lifeRegenCount = 0;
    for (int tick = 0; tick < 90; tick++) {
        // UpdateLifeRegen adds to lifeRegen, so it is cleared before each tick or the rates would
        // pile up. Poison takes one life in 30 ticks, hence three in 90.
        player.lifeRegen = 0;
        player.UpdateLifeRegen();
    }
    EXPECT_EQ(player.statLife, 97);
}

} // namespace
} // namespace sod
