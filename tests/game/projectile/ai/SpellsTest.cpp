/*
 * Launches the projectiles of spells from fixed places and checks their flight, what they bring
 * forth and what they do to creatures and the player. Where offspring must act too, the test flies
 * a range of slots in turn, since Fly moves only what it is given; elsewhere the offspring are
 * left alone and counted.
 */
#include "content/ids/BuffID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/entities/Item.h"
#include "game/state/View.h"
#include "support/BehaviourBench.h"

namespace sod {
namespace {

class SpellsTest : public BehaviourBench {
protected:
    void PointAt(Vector2 offset) {
        Main::screenPosition() = player.Center() + offset;
        Main::mouseX() = Main::mouseY() = 0;
    }
};

TEST_F(SpellsTest, ASteeredMissileFollowsTheCursorAndThenFindsPreyByItself) {
    player.channel = true;
    player.HeldItem().shoot = ProjectileID::MagicMissile;
    PointAt({160, -160});
    Projectile& missile = Launch(ProjectileID::MagicMissile, ProjectileStyle::SteeredMissile, {6, 0});
    // Steering has to renew this time: from 5 it is at 60 after the flight.
    missile.timeLeft = 5;
    Fly(missile, 60);
    EXPECT_LT(missile.Distance(player.Center() + Vector2(160, -160)), 8);
    EXPECT_EQ(missile.timeLeft, 60);

    const NPC& prey = PlacePrey(3, {400, -160});
    player.channel = false;
    EXPECT_GT(FlyUntil(missile, [&] { return missile.Distance(prey.Center()) < 40; }, 120), 0);
}

TEST_F(SpellsTest, AMissileReleasedAtRestIsThrownAwayFromItsOwner) {
    Projectile& missile =
        Launch(ProjectileID::RainbowRodBullet, ProjectileStyle::SteeredMissile, {}, {0, -50}, 100, 100);
    Fly(missile);
    // The missile sits 50 pixels straight above its owner without speed, so the throw takes its
    // direction from the owner: (0, -50) / 50 * 32 = (0, -32).
    EXPECT_EQ(missile.velocity, Vector2(0, -32));
    Fly(missile);
    EXPECT_EQ(missile.timeLeft, 300);
}

TEST_F(SpellsTest, AChainOfThornsGrowsToItsTip) {
    Launch(ProjectileID::VilethornBase, ProjectileStyle::ThornChain, {32, 0}).alpha = 255;
    int tips = 0;
    for (int step = 0; step < 200 && tips == 0; step++) {
        // New links come to lie in other slots, so the first 40 are flown in each step, and a link
        // grown into one of them can grow the next.
        for (int slot = 0; slot < 40; slot++) {
            Fly(Main::projectile[slot]);
        }
        tips = CountOf(ProjectileID::VilethornTip);
    }
    EXPECT_EQ(tips, 1);
    for (int step = 0; step < 80; step++) {
        for (int slot = 0; slot < 40; slot++) {
            Fly(Main::projectile[slot]);
        }
    }
    EXPECT_EQ(CountOf(ProjectileID::VilethornBase) + CountOf(ProjectileID::VilethornTip), 0);
}

TEST_F(SpellsTest, OneCloudTooManyRetiresTheOldest) {
    for (int age = 3; age > 0; age--) {
        // The age goes into ai[1] as 300, 200 and 100, and the oldest is launched first, into slot
        // 0.
        Launch(ProjectileID::RainCloudRaining, ProjectileStyle::RainCloud, {}, {age * 60, -200}, 0, ToFloat(age * 100));
    }
    Projectile& oldest = Main::projectile[0];
    for (int step = 0; step < 80; step++) {
        // Only the three slots of the clouds are flown, so the drops in other slots stay and can
        // be counted.
        for (int slot = 0; slot < 3; slot++) {
            Fly(Main::projectile[slot]);
        }
    }
    // The slot of a vanished cloud may be taken over by a raindrop, so being active is not enough
    // to tell; the type has to be asked too.
    EXPECT_FALSE(oldest.active && oldest.type == ProjectileID::RainCloudRaining);
    EXPECT_EQ(CountOf(ProjectileID::RainCloudRaining), 2);
    EXPECT_GT(CountOf(ProjectileID::RainFriendly), 10);
}

TEST_F(SpellsTest, AHealingOrbHealsOnceUpToTheMaximumUnlessTheMoonLeechFeeds) {
    player.statLifeMax2 = 100;
    for (const bool leeched : {false, true}) {
        player.moonLeech = leeched;
        player.statLife = 95;
        // The orb carries 10 in ai[1]. From 95 that would make 105, and the maximum holds it at
        // 100.
        Projectile& orb = Launch(ProjectileID::SpiritHeal, ProjectileStyle::Heal, {}, {300, 0}, 0, 10);
        EXPECT_GT(FlyUntilGone(orb), 0);
        EXPECT_EQ(player.statLife, leeched ? 95 : 100);
    }
}

TEST_F(SpellsTest, WhatSeeksPreyReachesItAndEndsSoundlyWithoutIt) {
    struct Seeker {
        int type;
        int style;
        float ai0 = 0;
        float ai1 = 0;
    };
    // Where ai[0] is 3, it matches the slot in which the loop places the prey.
    constexpr Seeker kSeekers[] = {
        {ProjectileID::Typhoon, ProjectileStyle::Typhoon},
        {ProjectileID::LostSoulFriendly, ProjectileStyle::LostSoul},
        {ProjectileID::FlamingJack, ProjectileStyle::FlamingJack, 3},
        {ProjectileID::SpectreWrath, ProjectileStyle::SpectreWrath, -1, 60},
        {ProjectileID::SpiritFlame, ProjectileStyle::SpiritFlame, -2},
        {ProjectileID::PhantasmArrow, ProjectileStyle::HomingBolt, 3, 20},
        {ProjectileID::FlaironBubble, ProjectileStyle::FlaironBubble},
        {ProjectileID::SporeTrap, ProjectileStyle::SporeTrap},
    };
    for (const Seeker& seeker : kSeekers) {
        NPC& prey = PlacePrey(3, {150, -80});
        Projectile& shot = Launch(seeker.type, seeker.style, {1, 0}, {0, -60}, seeker.ai0, seeker.ai1);
        float nearest = shot.Distance(prey.Center());
        FlyUntil(shot, [&] {
            nearest = Min(nearest, shot.Distance(prey.Center()));
            return nearest < 25 || !shot.active;
        });
        EXPECT_LT(nearest, 25) << seeker.type;

        prey.active = false;
        Fly(shot, 100);
        // Without prey a shot may end or fly on, but a direction taken from nothing must not leave
        // NaN in its velocity.
        EXPECT_FALSE(shot.active && shot.velocity.HasNaNs()) << seeker.type;
        shot.active = false;
    }
}

TEST_F(SpellsTest, AMagnetSphereStrikesWhatIsNearAndRetiresTheOneBefore) {
    PlacePrey(3, {100, -40});
    Projectile& first = Launch(ProjectileID::MagnetSphereBall, ProjectileStyle::MagnetSphere, {1, 0}, {0, -40});
    Fly(first, 27);
    EXPECT_EQ(CountOf(ProjectileID::MagnetSphereBolt), 3);

    first.timeLeft = 500;
    Fly(Launch(ProjectileID::MagnetSphereBall, ProjectileStyle::MagnetSphere, {1, 0}, {0, -40}));
    EXPECT_EQ(first.timeLeft, 30);
}

TEST_F(SpellsTest, ASquirtWetsFriendsAndFoesButNotItsOwner) {
    NPC& npc = PlacePrey(3, {60, 0});
    Projectile& stream = Launch(ProjectileID::WaterGun, ProjectileStyle::WaterGun, {4, 0});
    EXPECT_GT(FlyUntilGone(stream), 4);
    EXPECT_NE(npc.FindBuffIndex(BuffID::Wet), -1);
    EXPECT_EQ(player.FindBuffIndex(BuffID::Wet), -1);
}

TEST_F(SpellsTest, ASandnadoFillsTheSpaceItStandsInAndWearsOut) {
    Fill(-3, -6, 7, 1, TileID::Stone);
    Projectile& tornado = Launch(ProjectileID::SandnadoFriendly, ProjectileStyle::Sandnado, {}, {0, -20});
    tornado.AI();
    // Five rows of 16 pixels, -5 to -1, lie under the stone in row -6.
    EXPECT_EQ(tornado.height, 80);
    EXPECT_EQ(tornado.width, 10);

    tornado.localAI[0] = 30;
    EXPECT_EQ(FlyUntilGone(tornado), 119);
}

TEST_F(SpellsTest, FlameColumnsOfAStompSpreadAndShrinkToBothSides) {
    Projectile& stomp = Launch(ProjectileID::SiegeOgreStomp, ProjectileStyle::Geyser, {0, -1}, {0, 0});
    stomp.SetBottom(player.Bottom());
    std::map<int, int> heights;
    for (int step = 0; step < 200; step++) {
        for (int slot = 0; slot < 20; slot++) {
            Projectile& column = Main::projectile[slot];
            Fly(column);
            if (column.active && column.ai[0] == 1) {
                // Each step overwrites the height until the column ends, so the map keeps the last
                // one seen, under the column's place counted from the middle. Each place outwards
                // loses 64: 320, 256, 192, 128.
                heights[ToInt(column.localAI[1])] = column.height;
            }
        }
    }
    EXPECT_EQ(heights, (std::map<int, int>{{-3, 128}, {-2, 192}, {-1, 256}, {0, 320}, {1, 256}, {2, 192}, {3, 128}}));
}

} // namespace
} // namespace sod
