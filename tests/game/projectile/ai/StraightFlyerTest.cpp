/*
 * Shoots projectiles of one style and checks what sets their types apart: when they fall, how they
 * fade in, how they end and which target they choose. Shoot launches them 200 pixels above the
 * player, and Fly or FlyUntil then moves that one projectile alone. FlyUntil gives the step in
 * which its condition first held, or -1 if the limit came first, so exact ages can be compared.
 */
#include "content/ids/ProjectileID.h"
#include "support/BehaviourBench.h"

namespace sod {
namespace {

class StraightFlyerTest : public BehaviourBench {
protected:
    Projectile& Shoot(int type, Vector2 velocity = {6, 0}, float ai0 = 0, float ai1 = 0) {
        return Launch(type, ProjectileStyle::StraightFlyer, velocity, {0, -200}, ai0, ai1);
    }
};

TEST_F(StraightFlyerTest, EachTypeBeginsToFallAtItsOwnAge) {
    // The shots start level, so falling begins with the first positive Y. The wooden arrow stays
    // level for 14 steps and falls in the 15th; -1 stands for no fall within 100.
    const std::pair<int, int> firstFallingSteps[] = {
        {ProjectileID::WoodenArrowFriendly, 15}, {ProjectileID::BoneGloveProj, 8}, {ProjectileID::BoneArrow, 35},
        {ProjectileID::JavelinFriendly, 61},     {ProjectileID::Nail, 50},         {ProjectileID::Bullet, -1},
        {ProjectileID::CrystalDart, -1},
    };
    for (const auto& [type, step] : firstFallingSteps) {
        Projectile& shot = Shoot(type, {1, 0});
        EXPECT_EQ(FlyUntil(shot, [&] { return shot.velocity.Y > 0; }, 100), step) << type;
    }
}

TEST_F(StraightFlyerTest, ArrowsFallAndShimmerArrowsRiseAtNoMoreThanSixteen) {
    Projectile& arrow = Shoot(ProjectileID::WoodenArrowFriendly);
    Projectile& shimmering = Shoot(ProjectileID::ShimmerArrow);
    Fly(arrow, 200);
    Fly(shimmering, 200);
    EXPECT_EQ(arrow.velocity.Y, 16);
    EXPECT_EQ(shimmering.velocity.Y, -16);
    EXPECT_NEAR(arrow.rotation, arrow.velocity.ToRotation() + 1.57f, 0.01);
}

TEST_F(StraightFlyerTest, ShotsFadeIn) {
    // Steps from alpha 255, unseen, to 0: a Bullet's 17 make 15 a step.
    const std::pair<int, int> stepsToOpaque[] = {{ProjectileID::Bullet, 17},
                                                 {ProjectileID::NebulaLaser, 19},
                                                 {ProjectileID::SniperBullet, 15},
                                                 {ProjectileID::CursedDart, 4},
                                                 {ProjectileID::ElectrosphereMissile, 6}};
    for (const auto& [type, steps] : stepsToOpaque) {
        Projectile& shot = Shoot(type, {20, 0});
        shot.alpha = 255;
        EXPECT_EQ(FlyUntil(shot, [&] { return shot.alpha == 0; }), steps) << type;
    }
}

TEST_F(StraightFlyerTest, SomeEndByThemselves) {
    EXPECT_EQ(FlyUntilGone(Shoot(ProjectileID::MonkStaffT3_AltShot)), 30);
    EXPECT_EQ(FlyUntilGone(Shoot(ProjectileID::GigaZapperSpear)), 20);

    Projectile& smoke = Shoot(ProjectileID::BlowupSmoke);
    smoke.extraUpdates = 2;
    EXPECT_EQ(FlyUntilGone(smoke), 130);

    Projectile& fireball = Shoot(ProjectileID::ImpFireball);
    fireball.wet = true;
    EXPECT_EQ(FlyUntilGone(fireball), 4);

    Projectile& laser = Shoot(ProjectileID::LaserMachinegunLaser);
    Fly(laser, 10);
    // Setting ai[1] starts the laser's end, which takes as many steps as it had flown before.
    laser.ai[1] = 1;
    EXPECT_EQ(FlyUntilGone(laser), 10);
}

TEST_F(StraightFlyerTest, ASeekingBulletReachesTheNearestPreyAndDropsOneThatCannotBeHurt) {
    // From where the bullet starts, this one is about 215 pixels away and the other about 141, so
    // the nearest is not the one in the lowest slot.
    PlacePrey(0, {200, -280});
    NPC& near = PlacePrey(1, {100, -100});
    Projectile& bullet = Shoot(ProjectileID::ChlorophyteBullet);
    EXPECT_GT(FlyUntil(bullet, [&] { return bullet.Hitbox().Intersects(near.Hitbox()); }, 60), 0);

    near.dontTakeDamage = true;
    Fly(bullet, 2);
    // The prey that can no longer be hurt sits in slot 1, so this 1 is not its index but the
    // other's slot 0 plus one.
    EXPECT_EQ(bullet.ai[1], 1);
}

TEST_F(StraightFlyerTest, ABlazeTakesTheFirstPreyOnItsFifthStepAndBurstsBesideIt) {
    // In the lower slot but farther off, 209 pixels against 72: the blaze goes by slot order, not
    // by distance.
    const NPC& first = PlacePrey(2, {200, -260});
    PlacePrey(3, {60, -240});
    Projectile& blaze = Shoot(ProjectileID::NebulaBlaze1);
    EXPECT_EQ(FlyUntil(blaze, [&] { return blaze.ai[0] == 2; }), 5);
    EXPECT_GT(FlyUntilGone(blaze), 0);
    // The slot of the ended projectile still holds its last position.
    EXPECT_LT(blaze.Distance(first.Center()), 30);
}

TEST_F(StraightFlyerTest, AFireballKeepsItsTargetInAnyPlayerSlot) {
    Player& far = Main::player[40];
    far.active = true;
    far.SetCenter(player.Center() + Vector2(200, -300));
    Projectile& fireball = Shoot(ProjectileID::CultistBossFireBall);
    EXPECT_EQ(FlyUntil(fireball, [&] { return fireball.ai[0] != 0; }), 20);
    Fly(fireball, 5);
    EXPECT_EQ(fireball.ai[0], 40);
    EXPECT_LT(fireball.velocity.Y, 0);
}

TEST_F(StraightFlyerTest, AnIchorDartSplitsOnceAndStopsPiercing) {
    Projectile& dart = Shoot(ProjectileID::IchorDart);
    Fly(dart, 32);
    const int darts = CountOf(ProjectileID::IchorDart);
    EXPECT_GE(darts, 3);
    EXPECT_LE(darts, 5);
    EXPECT_EQ(dart.penetrate, 1);

    Fly(dart, 60);
    // The first dart alone flies on, and 60 more steps would bring a second split to light.
    EXPECT_EQ(CountOf(ProjectileID::IchorDart), darts);
}

} // namespace
} // namespace sod
