/*
 * Swings whips, a sword's arc and a spinning staff, and reads off their shape, angle and lifetime
 * at chosen steps. The player's animation length sets how long a whip lives, and the whips share
 * that player, so one whip is measured before the length is changed for another. Lash launches a
 * whip, and PointsOf gives its curve from hand to tip.
 */
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/items/ContentSamples.h"
#include "game/projectile/ArmPosition.h"
#include "support/BehaviourBench.h"

#include <gtest/gtest.h>

using namespace sod;

namespace {

class SwingsTest : public BehaviourBench {
protected:
    SwingsTest() {
        player.itemAnimation = player.itemAnimationMax = 30;
        player.inventory[player.selectedItem].SetDefaults(ItemID::BlandWhip);
        ContentSamples::ItemsByType[ItemID::BlandWhip].SetDefaults(ItemID::BlandWhip);
    }

    Projectile& Lash(Vector2 velocity) {
        Projectile& whip = Launch(ProjectileID::BlandWhip, ProjectileStyle::Whip, velocity);
        // Two steps a tick, so a use of 30 ticks lasts 60 steps: 40 + 19 + 1 in the first test.
        whip.extraUpdates = 1;
        return whip;
    }

    static List<Vector2> PointsOf(const Projectile& whip) {
        List<Vector2> points;
        Projectile::FillWhipControlPoints(whip, points);
        return points;
    }
};

TEST_F(SwingsTest, AWhipReachesOutFromTheHandAndRollsUpAgainWithinTheUse) {
    for (const float way : {1.0f, -1.0f}) {
        Projectile& whip = Lash({way * 4, 0});
        Fly(whip, 40);
        const List<Vector2> extended = PointsOf(whip);
        EXPECT_EQ(21, extended.Count());
        EXPECT_EQ(Main::GetPlayerArmPosition(whip), extended[0]);
        // Multiplied by way, the reach is positive to either side.
        EXPECT_GT((extended[20] - extended[0]).X * way, 50);
        Fly(whip, 19);
        const List<Vector2> rolledUp = PointsOf(whip);
        EXPECT_LT(rolledUp[20].Distance(rolledUp[0]), extended[20].Distance(extended[0]) / 2);
        Fly(whip);
        EXPECT_FALSE(whip.active);
    }
}

TEST_F(SwingsTest, AFasterSwingDoesNotShortenAWhip) {
    Projectile& whip = Lash({4, 0});
    Fly(whip, 40);
    const float reach = PointsOf(whip)[20].X;
    player.itemAnimationMax = 15;
    Projectile& quick = Lash({4, 0});
    // Half the animation has 30 steps, so 20 of them are the same two thirds of the swing as 40 of
    // 60.
    Fly(quick, 20);
    EXPECT_NEAR(reach, PointsOf(quick)[20].X, 0.5f);
}

TEST_F(SwingsTest, ASwordArcSweepsHalfATurnToTheAim) {
    Projectile& arc = Launch(ProjectileID::Excalibur, ProjectileStyle::SwordSwing, {10, 0}, {}, 1, 20);
    arc.ai[2] = 1;
    Fly(arc);
    // The arc runs from Pi to TwoPi in the 20 steps given as ai[1], so one step adds Pi / 20 and
    // gives 1.05 Pi. TwoPi is the aim, straight to the right.
    EXPECT_NEAR(MathHelper::Pi * 1.05f, arc.rotation, 0.01f);
    Fly(arc, 19);
    EXPECT_NEAR(MathHelper::TwoPi, arc.rotation, 0.01f);
    EXPECT_FALSE(arc.active);
}

TEST_F(SwingsTest, ASpinningStaffEndsHalfwayWhenItsOwnerLetsGo) {
    for (const auto& [holds, ticks] : {std::pair(false, 25), std::pair(true, 50)}) {
        player.controlUseItem = holds;
        Projectile& staff = Launch(ProjectileID::MonkStaffT3, ProjectileStyle::SpinningStaff, {5, 0});
        EXPECT_EQ(ticks, FlyUntilGone(staff));
        EXPECT_EQ(2, player.reuseDelay);
    }
}

TEST_F(SwingsTest, OnlyItsOwnersCursorTurnsASpinningStaff) {
    player.controlUseItem = true;
    Main::mouseX() = -1000;
    for (const auto& [viewer, side] : {std::pair(player.whoAmI, -1.0f), std::pair(player.whoAmI + 1, 1.0f)}) {
        Projectile& staff = Launch(ProjectileID::MonkStaffT3, ProjectileStyle::SpinningStaff, {5, 0});
        // The staff is launched first; then the game is seen as by viewer until the pass ends. The
        // cursor is to the left, so the owner's view turns the staff to -1, while another's leaves
        // it to the right as launched.
        const ScopedValue<int> watching(Main::myPlayer(), viewer);
        Fly(staff, 30);
        EXPECT_EQ(side, staff.velocity.X);
    }
}

} // namespace
