#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/items/chests/SignPool.h"
#include "support/BehaviourBench.h"
#include "support/BootedGame.h"

namespace sod {
namespace {

using ThrownThingsTest = BehaviourBench;

TEST_F(ThrownThingsTest, BoomerangsTurnInTheirTimeAndAreCaught) {
    const std::pair<int, int> turningSteps[] = {{ProjectileID::WoodenBoomerang, 30},
                                                {ProjectileID::PaladinsHammerFriendly, 20},
                                                {ProjectileID::PossessedHatchet, 30},
                                                {ProjectileID::BouncingShield, 30}};
    for (const auto& [type, step] : turningSteps) {
        Projectile& weapon = Launch(type, ProjectileStyle::Boomerang, {8, -3});
        EXPECT_EQ(FlyUntil(weapon, [&] { return weapon.ai[0] != 0; }), step) << type;
        EXPECT_GT(FlyUntilGone(weapon), 0) << type;
        EXPECT_LT(weapon.Distance(player.Center()), 40) << type;
    }
}

TEST_F(ThrownThingsTest, AHatchetHuntsInPlaceOfReturning) {
    const NPC& prey = PlacePrey(0, {300, -300});
    Projectile& hatchet = Launch(ProjectileID::PossessedHatchet, ProjectileStyle::Boomerang, {8, 0});
    EXPECT_GT(FlyUntil(hatchet, [&] { return hatchet.Distance(prey.Center()) < 40; }, 300), 30);
    EXPECT_EQ(hatchet.ai[0], 0);
}

TEST_F(ThrownThingsTest, TheSearchForATargetSkipsWhatIsHiddenTooFarOrJustHit) {
    Projectile& shield = Launch(ProjectileID::BouncingShield, ProjectileStyle::Boomerang, {});
    Fill(-3, -5, 1, 6, TileID::Stone);
    PlacePrey(0, {-90, 0});
    PlacePrey(1, {100, 0});
    PlacePrey(2, {200, 0});
    EXPECT_EQ(shield.FindTargetWithLineOfSight(800), 1);
    shield.localNPCImmunity[1] = 5;
    EXPECT_EQ(shield.FindTargetWithLineOfSight(800), 2);
    EXPECT_EQ(shield.FindTargetWithLineOfSight(200), -1);
}

TEST_F(ThrownThingsTest, AJavelinBeyondTheLimitReplacesTheOneWithLeastTimeLeft) {
    const auto stick = [&](int creature, int timeLeft) -> Projectile& {
        Projectile& javelin = Launch(ProjectileID::TentacleSpike, ProjectileStyle::None, {}, {}, 1, ToFloat(creature));
        javelin.timeLeft = timeLeft;
        return javelin;
    };
    Point buffer[2];
    stick(4, 10);
    stick(5, 300);
    const Projectile& oldest = stick(5, 100);
    Projectile::KillOldestJavelin(oldest.whoAmI, ProjectileID::TentacleSpike, 5, buffer);
    EXPECT_EQ(CountOf(ProjectileID::TentacleSpike), 3);

    Projectile::KillOldestJavelin(stick(5, 50).whoAmI, ProjectileID::TentacleSpike, 5, buffer);
    EXPECT_FALSE(oldest.active);
    EXPECT_EQ(CountOf(ProjectileID::TentacleSpike), 3);
}

TEST_F(ThrownThingsTest, GravityBeginsByType) {
    struct Case {
        int type;
        int style;
        int step;
    };
    constexpr Case kCases[] = {
        {ProjectileID::ThrowingKnife, ProjectileStyle::Thrown, 20},
        {ProjectileID::HolyWater, ProjectileStyle::Thrown, 10},
        {ProjectileID::VampireKnife, ProjectileStyle::Thrown, -1},
        {ProjectileID::Bomb, ProjectileStyle::Explosive, 6},
        {ProjectileID::Grenade, ProjectileStyle::Explosive, 11},
        {ProjectileID::GrenadeI, ProjectileStyle::Explosive, 16},
        {ProjectileID::RocketI, ProjectileStyle::Explosive, -1},
        {ProjectileID::Glowstick, ProjectileStyle::Bouncer, 6},
        {ProjectileID::ThornBall, ProjectileStyle::Bouncer, 16},
        {ProjectileID::SandBallFalling, ProjectileStyle::FallingBlock, 1},
        {ProjectileID::SandBallGun, ProjectileStyle::FallingBlock, 60},
    };
    for (const Case& thrown : kCases) {
        Projectile& shot = Launch(thrown.type, thrown.style, {1, 0}, {0, -300});
        EXPECT_EQ(FlyUntil(shot, [&] { return shot.velocity.Y > 0; }, 80), thrown.step) << thrown.type;
    }
}

TEST_F(ThrownThingsTest, AVampireKnifeWeakensAndVanishes) {
    Projectile& knife = Launch(ProjectileID::VampireKnife, ProjectileStyle::Thrown, {5, 0});
    Fly(knife, 30);
    EXPECT_EQ(knife.damage, 27);
    EXPECT_EQ(FlyUntilGone(knife), 25);
}

TEST_F(ThrownThingsTest, StickyThingsPassPlatformsAndHoldOnBlocks) {
    Fill(2, -8, 1, 9, TileID::Platforms);
    Fill(5, -8, 2, 9, TileID::Stone);
    for (const auto& [type, style] : {std::pair{ProjectileID::StickyBomb, ProjectileStyle::Explosive},
                                      std::pair{ProjectileID::StickyGlowstick, ProjectileStyle::Bouncer}}) {
        Projectile& sticky = Launch(type, style, {6, 0}, {0, -40});
        Fly(sticky, 30);
        const Vector2 stuckAt = sticky.position;
        Fly(sticky, 30);
        EXPECT_EQ(sticky.position, stuckAt);
        EXPECT_NEAR(sticky.Right().X, (kX + 5) * 16 + 6, 6);
    }
}

TEST_F(ThrownThingsTest, RocketsSpeedUpAndSnowmanRocketsHome) {
    Projectile& rocket = Launch(ProjectileID::RocketI, ProjectileStyle::Explosive, {3, 0});
    Fly(rocket, 40);
    EXPECT_GE(rocket.velocity.X, 15);
    EXPECT_LT(rocket.velocity.X, 16.5f);

    const NPC& prey = PlacePrey(0, {500, -250});
    Projectile& snowman = Launch(ProjectileID::RocketSnowmanI, ProjectileStyle::Explosive, {8, 0});
    EXPECT_GT(FlyUntil(snowman, [&] { return snowman.Distance(prey.Center()) < 60; }, 60), 0);
}

TEST_F(ThrownThingsTest, SomeFusesEndEarly) {
    Projectile& wet = Launch(ProjectileID::WetGrenade, ProjectileStyle::Explosive, {}, {0, -300});
    wet.wet = true;
    Fly(wet);
    EXPECT_EQ(wet.timeLeft, 1);

    Projectile& happy = Launch(ProjectileID::HappyBomb, ProjectileStyle::Explosive, {-1, 0}, {40, 0});
    EXPECT_EQ(FlyUntilGone(happy), 2);
}

TEST_F(ThrownThingsTest, AHeldBlockFollowsTheCursorUntilItIsLetGo) {
    player.channel = true;
    Main::screenPosition() = player.Center() + Vector2(60, -80);
    Main::mouseX() = Main::mouseY() = 0;
    Projectile& dirt = Launch(ProjectileID::DirtBall, ProjectileStyle::FallingBlock, {});
    Fly(dirt);
    EXPECT_NEAR(dirt.velocity.Length(), 12, 0.01);
    Fly(dirt, 20);
    EXPECT_EQ(dirt.Center(), Main::screenPosition());

    player.channel = false;
    Fly(dirt, 5);
    EXPECT_GT(dirt.velocity.Y, 2);
    EXPECT_TRUE(dirt.tileCollide);
}

TEST_F(ThrownThingsTest, AFallingBlockFlattensTheSlopeThatItMeets) {
    At(6, 1).slope(1);
    Projectile& sand = Launch(ProjectileID::SandBallFalling, ProjectileStyle::FallingBlock, {}, {96, -40}, 1);
    EXPECT_GT(FlyUntil(sand, [] { return At(6, 1).slope() == 0; }, 30), 0);
    EXPECT_LT(sand.Bottom().Y, (kY + 1) * 16 + 1);
}

TEST_F(ThrownThingsTest, PurificationPowderCleansWhatItDriftsOverOnItsOwnersMachineOnly) {
    Fill(3, -1, 1, 1, TileID::Ebonstone);
    Fill(4, -1, 1, 1, TileID::CrimsonSandstone);
    Fill(9, -1, 1, 1, TileID::Crimstone);
    Projectile& foreign = Launch(ProjectileID::PurificationPowder, ProjectileStyle::Powder, {4, 0});
    foreign.owner = 7;
    Fly(foreign, 100);
    EXPECT_EQ(At(3, -1).type(), TileID::Ebonstone);

    EXPECT_EQ(FlyUntilGone(Launch(ProjectileID::PurificationPowder, ProjectileStyle::Powder, {4, 0})), 180);
    EXPECT_EQ(At(3, -1).type(), TileID::Stone);
    EXPECT_EQ(At(4, -1).type(), TileID::Sandstone);
    EXPECT_EQ(At(9, -1).type(), TileID::Crimstone);
}

TEST_F(ThrownThingsTest, ATombstoneSettlesWithItsEpitaph) {
    InitializeGameData();
    Projectile& stone = Launch(ProjectileID::Obelisk, ProjectileStyle::Tombstone, {}, {96, -60});
    stone.miscText = "Here lies Tester";
    ASSERT_GT(FlyUntilGone(stone), 10);

    EXPECT_EQ(At(6, 0).type(), TileID::Tombstones);
    EXPECT_EQ(At(6, 0).frameX() / 36, 5);
    const int sign = Sign::ReadSign(kX + 6, kY, false);
    ASSERT_GE(sign, 0);
    EXPECT_EQ(Main::sign[sign]->text, "Here lies Tester");
}

} // namespace
} // namespace sod
