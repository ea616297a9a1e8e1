/*
 * Checks weapons that stay bound to the player: hooks, a flail, spears and a stab. Hooks and flail
 * are flown until their state changes, which a hook shows in ai[0] and the flail in its phase. In
 * the spear and stab tests the loop itself counts the animation down or moves the owner between
 * calls of AI, so the position can be compared with an exact offset.
 */
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/projectile/ai/flail/Flail.h"
#include "game/state/View.h"
#include "support/BehaviourBench.h"

namespace sod {
namespace {

using ProjectileAI::Flail;
using ProjectileAI::FlailPhase;

class TetheredWeaponsTest : public BehaviourBench {
protected:
    // Values of a hook's ai[0]: on its way back, and fast in a tile.
    static constexpr float kRetracting = 1;
    static constexpr float kHolding = 2;

    Projectile& FireHook(int type, Vector2 velocity) { return Launch(type, ProjectileStyle::Hook, velocity); }

    Projectile& LatchHook(Vector2 velocity, int type = ProjectileID::Hook) {
        Projectile& hook = FireHook(type, velocity);
        // Needs a tile in the way that this type can hold; without one this check fails.
        EXPECT_GT(FlyUntil(hook, [&] { return hook.ai[0] == kHolding; }), 0);
        return hook;
    }

    /// Thrown to the right.
    Flail ThrowFlail() {
        Main::screenPosition() = player.Center() + Vector2(500, -100);
        const Flail flail{Launch(ProjectileID::BallOHurt, ProjectileStyle::Flail, {})};
        Fly(flail.ball);
        return flail;
    }
};

TEST_F(TetheredWeaponsTest, AHookLatchesPullsItsOwnerAndReturnsWhenItsTileGoes) {
    Fill(-2, -12, 5, 1, TileID::Stone);
    Projectile& hook = LatchHook({0, -11});
    EXPECT_EQ(hook.Center(), Point(kX, kY - 12).ToWorldCoordinates());
    EXPECT_EQ(hook.damage, 0);

    for (int tick = 0; tick < 40; tick++) {
        // Fly steps the hook and Run the player, so both have to take turns for the pull to lift
        // anyone.
        Run(1);
        Fly(hook);
    }
    EXPECT_GT(Height(), 120);

    At(0, -12).active(false);
    Fly(hook);
    EXPECT_EQ(hook.ai[0], kRetracting);
    EXPECT_GT(FlyUntilGone(hook), 0);
}

TEST_F(TetheredWeaponsTest, AHookTurnsBackOnlyBeyondItsReachAndATrackHookIgnoresBlocks) {
    Projectile& hook = FireHook(ProjectileID::Hook, {10, 0});
    // At 10 pixels a step, 32 steps put the turning point a little past 300 pixels.
    EXPECT_EQ(FlyUntil(hook, [&] { return hook.ai[0] == kRetracting; }), 32);

    // The stone in columns 5 and 6 stands between the player and the track in column 12, so
    // latching there means passing through it.
    Fill(5, -5, 2, 6, TileID::Stone);
    Fill(12, -1, 1, 1, TileID::MinecartTrack);
    EXPECT_EQ(LatchHook({10, 0}, ProjectileID::TrackHook).Center().ToTileCoordinates().X, kX + 12);
}

TEST_F(TetheredWeaponsTest, OneHookTooManyReplacesTheOldest) {
    Fill(-10, -8, 21, 1, TileID::Stone);
    Projectile& oldest = LatchHook({-6, -8});
    // Lowered so that this hook counts as the oldest. Three may hold at once, and the fourth
    // drives it out.
    oldest.timeLeft -= 10;
    LatchHook({-2, -8});
    LatchHook({2, -8});
    EXPECT_TRUE(oldest.active);
    LatchHook({6, -8});
    EXPECT_FALSE(oldest.active);
    EXPECT_EQ(CountOf(ProjectileID::Hook), 3);
}

TEST_F(TetheredWeaponsTest, TwoHooksDoNotShareAPlatform) {
    Fill(-3, -6, 7, 1, TileID::Platforms);
    Fill(-3, -10, 7, 1, TileID::Stone);
    EXPECT_EQ(LatchHook({0, -8}).Center().ToTileCoordinates().Y, kY - 6);
    // Same shot, same column: the platform in row -6 is taken, so the second hook goes on to the
    // stone in row -10.
    EXPECT_EQ(LatchHook({0, -8}).Center().ToTileCoordinates().Y, kY - 10);
}

TEST_F(TetheredWeaponsTest, AFlailSpinsWhileHeldThenFliesOutAndComesHome) {
    player.channel = true;
    const Flail flail = ThrowFlail();
    Fly(flail.ball, 30);
    EXPECT_EQ(flail.phase(), FlailPhase::Spinning);
    EXPECT_LT(flail.ball.Distance(player.Center()), 45);
    EXPECT_EQ(player.heldProj, flail.ball.whoAmI);

    player.channel = false;
    Fly(flail.ball);
    EXPECT_NEAR(flail.ball.velocity.Length(), 14, 0.01);
    EXPECT_EQ(FlyUntil(flail.ball, [&] { return flail.phase() == FlailPhase::Returning; }), 16);
    EXPECT_GT(flail.ball.Distance(player.Center()), 200);
    EXPECT_GT(FlyUntilGone(flail.ball), 0);
    EXPECT_LT(flail.ball.Distance(player.Center()), 25);
}

TEST_F(TetheredWeaponsTest, AFlailReboundsFromAWallDropsAndIsHauledIn) {
    const Flail flail = ThrowFlail();
    Fly(flail.ball, 8);
    const Vector2 thrown = flail.ball.velocity;
    Vector2 wetVelocity;
    // The wall is played by hand: X is stopped as a blow would stop it, and the handler gets the
    // speed from before.
    flail.ball.velocity.X = 0;
    ProjectileAI::AI_015_HandleMovementCollision(flail.ball, wetVelocity, thrown);
    EXPECT_EQ(flail.phase(), FlailPhase::Rebounding);
    EXPECT_FLOAT_EQ(flail.ball.velocity.X, thrown.X * -0.4f);

    player.controlUseItem = true;
    Fly(flail.ball, 12);
    EXPECT_EQ(flail.phase(), FlailPhase::Dropped);
    player.controlUseItem = false;
    EXPECT_GT(FlyUntilGone(flail.ball), 0);
}

TEST_F(TetheredWeaponsTest, ASpearFollowsItsOwnersAnimationAndEndsWithIt) {
    player.itemAnimationMax = 30;
    Projectile& spear = Launch(ProjectileID::MushroomSpear, ProjectileStyle::Spear, {2, 0});
    std::map<int, float> reach;
    // The animation is counted down here, one for each call of AI, from 30 to 1.
    for (player.itemAnimation = 30; spear.active; player.itemAnimation--) {
        spear.AI();
        reach[player.itemAnimation] = spear.Center().X - player.Center().X;
    }

    EXPECT_EQ(reach.size(), 30u);
    // The offset is the velocity of 2 times a factor. It starts at 3, grows by 1 a step until a
    // third of the animation is left, 23 at 10, and then shrinks by 1.3 a step, 16.5 at 5, which
    // is 33 pixels.
    EXPECT_NEAR(reach[30], 2 * 3, 0.01);
    EXPECT_NEAR(reach[10], 2 * (3 + 20), 0.01);
    EXPECT_NEAR(reach[5], 2 * (3 + 20 - 5 * 1.3), 0.01);
    EXPECT_EQ(CountOf(ProjectileID::Mushroom), 7);
}

TEST_F(TetheredWeaponsTest, AStabStaysInItsOwnersHandAndEndsAfterSixteenUpdates) {
    Projectile& stab = Launch(ProjectileID::CopperShortswordStab, ProjectileStyle::ShortswordStab, {-2, 0});
    for (int update = 0; update < 15; update++) {
        // The owner sinks during the stab, so an offset that gains just 2 pixels an update shows
        // that the stab follows.
        player.position.Y += 3;
        stab.AI();
        EXPECT_EQ(stab.Center(), player.Center() + Vector2(-2 * update, 0));
        EXPECT_EQ(stab.alpha == 0, update >= 6 && update < 12);
    }
    EXPECT_EQ(stab.spriteDirection, -1);
    EXPECT_EQ(player.heldProj, stab.whoAmI);
    EXPECT_TRUE(stab.active);

    stab.AI();
    EXPECT_FALSE(stab.active);
}

TEST_F(TetheredWeaponsTest, AGreatSpearGrowsASecondHitboxUntilItTurns) {
    player.itemAnimationMax = 30;
    const Projectile& spear = Launch(ProjectileID::Gungnir, ProjectileStyle::Spear, {2, 0});
    Rectangle box;
    // 10 is a third of 30, where a spear turns back; one tick later there is no second box.
    player.itemAnimation = 10;
    ASSERT_TRUE(spear.AI_019_Spears_GetExtensionHitbox(box));
    EXPECT_EQ(box.Width, 30);
    EXPECT_EQ(box.Center().X, ToInt(spear.Center().X) + 60);

    player.itemAnimation = 9;
    EXPECT_FALSE(spear.AI_019_Spears_GetExtensionHitbox(box));
}

} // namespace
} // namespace sod
