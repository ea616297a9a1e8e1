#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Weather.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

using namespace ProjectileID;
using ProjectileTick = ShootingRange;

TEST_F(ProjectileTick, ExtraUpdatesMoveAndAgeItFaster) {
    const Projectile& laser = Fire(EyeLaser, At(0, 0), {4, 0});
    Tick();
    EXPECT_EQ(laser.Center(), At(12, 0));
    EXPECT_EQ(laser.timeLeft, 597);
}

TEST_F(ProjectileTick, ItEndsSilentlyAtTheWorldsEdgeAndWithItsOwner) {
    Projectile& lost = Fire(BeachBall, At(0, 0));
    lost.position.X = 0;
    Tick();
    EXPECT_FALSE(lost.active);
    EXPECT_EQ(CountDropped(ItemID::BeachBall), 0);

    Fire(BeachBall, At(0, 0));
    owner.active = false;
    Tick();
    EXPECT_EQ(CountDropped(ItemID::BeachBall), 1);
}

TEST_F(ProjectileTick, TheLastMinionThatDoesNotFitIsDismissed) {
    owner.maxMinions = 1;
    owner.minionDamage = 1.5f;
    Projectile& first = Fire(Raven, At(0, 0));
    const Projectile& second = Fire(Raven, At(0, 0));
    first.originalDamage = 10;
    Tick();
    EXPECT_TRUE(first.active);
    EXPECT_EQ(first.damage, 15);
    EXPECT_FALSE(second.active);
}

TEST_F(ProjectileTick, WindPushesSlowShotsInTheOpenOnly) {
    const ScopedValue wind(Main::windPhysics, true);
    Main::windSpeedCurrent = -0.5f;
    Cell(0, 10).wall(WallID::Stone);
    const Projectile& open = Fire(WoodenArrowFriendly, At(8, 8), {5, 0});
    const Projectile& sheltered = Fire(WoodenArrowFriendly, At(8, 168), {5, 0});
    Projectile& fast = Fire(WoodenArrowFriendly, At(8, -100));
    fast.velocity.X = 16;
    Tick();
    EXPECT_FLOAT_EQ(open.velocity.X, 4.95f);
    EXPECT_EQ(sheltered.velocity.X, 5);
    EXPECT_EQ(fast.velocity.X, 16);
}

TEST_F(ProjectileTick, WaterSlowsAnArrowAndPutsItsFireOut) {
    for (int x = 0; x < 6; x++) {
        Cell(x, 0).liquid(255);
    }
    const Projectile& arrow = Fire(FireArrow, At(8, 8), {8, 0});
    Tick(2);
    EXPECT_EQ(arrow.type, WoodenArrowFriendly);
    EXPECT_EQ(arrow.light, 0);
    EXPECT_EQ(arrow.Center().X, At(16, 0).X);
}

TEST_F(ProjectileTick, ShimmerTurnsABulletBackAndDissolvesASunkenOne) {
    for (int y = 0; y < 4; y++) {
        Cell(0, y).liquid(255);
        Cell(0, y).liquidType(LiquidID::Shimmer);
    }
    const Projectile& skimming = Fire(Bullet, At(8, -6), {0, 4});
    const Projectile& sunken = Fire(Bullet, At(8, 40), {0, 4});
    Tick(3);
    EXPECT_LT(skimming.velocity.Y, 0);
    EXPECT_LT(skimming.timeLeft, 540);
    EXPECT_FALSE(sunken.active);
}

TEST_F(ProjectileTick, SyncMessagesAreThrottledButNotLost) {
    Projectile& shot = Fire(WoodenArrowFriendly, At(0, 0));
    shot.netUpdate2 = true;
    shot.netSpam = 60;
    Tick();
    EXPECT_TRUE(shot.netUpdate2);
    Tick();
    EXPECT_FALSE(shot.netUpdate2);
    EXPECT_EQ(shot.netSpam, 63);
}

TEST_F(ProjectileTick, NoSpeedCarriesAShotThroughAThinWall) {
    Fill(5, -3, 1, 7);
    for (const float speed : {3.0f, 15.0f, 60.0f, 400.0f}) {
        Projectile& bullet = Fire(Bullet, At(0, 8));
        bullet.velocity.X = speed;
        Tick(30);
        EXPECT_FALSE(bullet.active) << speed;
        EXPECT_LT(bullet.oldPosition.X, At(80, 0).X) << speed;
    }
}

TEST_F(ProjectileTick, EachKindMeetsAWallInItsOwnWay) {
    struct Case {
        int type;
        bool survives;
        float speedAfter;
    };
    Fill(1, -3, 1, 7);
    for (const auto [type, survives, speedAfter] :
         {Case{WoodenArrowFriendly, false, 0}, Case{WoodenBoomerang, true, -5}, Case{Grenade, true, -2},
          Case{BouncyGrenade, true, -4.5f}, Case{RocketI, true, 0}, Case{Tombstone, true, -3.75f},
          Case{MeteorShot, true, -5}, Case{Boulder, false, 0}, Case{Flare, true, 0}}) {
        Projectile& shot = Fire(type, At(0, 8), {5, 0});
        shot.position.X = At(15, 0).X - shot.width + (type == WoodenBoomerang ? 6 : 0);
        int width = 0;
        int height = 0;
        shot.HandleMovement(shot.velocity, width, height);
        EXPECT_EQ(shot.active, survives) << type;
        if (survives) {
            EXPECT_NEAR(shot.velocity.X, speedAfter, 0.001f) << type;
        }
        shot.active = false;
    }
}

TEST_F(ProjectileTick, ASeekingBulletRicochetsOnceAndWeaker) {
    Fill(3, -3, 1, 7);
    Fill(-4, -3, 1, 7);
    const Projectile& bullet = Fire(NanoBullet, At(0, 8), {8, 0});
    Tick(3);
    EXPECT_TRUE(bullet.active);
    EXPECT_EQ(bullet.damage, 66);
    Tick(10);
    EXPECT_FALSE(bullet.active);
}

TEST_F(ProjectileTick, PlatformsHoldSpikyBallsButNotGrenades) {
    Fill(-3, 2, 7, 1, TileID::Platforms);
    const Projectile& ball = Fire(SpikyBall, At(0, 0));
    const Projectile& grenade = Fire(Grenade, At(0, 0));
    Tick(60);
    EXPECT_LE(ball.Bottom().Y, At(0, 32).Y);
    EXPECT_GT(grenade.position.Y, At(0, 48).Y);
}

TEST_F(ProjectileTick, ArrowsCutCobwebsAndHolyWaterDoesNot) {
    Fill(2, 0, 1, 1, TileID::Cobweb);
    Fire(HolyWater, At(0, 8), {8, 0});
    Tick(8);
    EXPECT_TRUE(Cell(2, 0).active());
    Fire(WoodenArrowFriendly, At(0, 8), {8, 0});
    Tick(8);
    EXPECT_FALSE(Cell(2, 0).active());
}

} // namespace
} // namespace sod
