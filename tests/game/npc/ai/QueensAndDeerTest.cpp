// The winter's deer, the slimes' queen and the empress of light: their attacks, forms and departures.
#include "content/ids/BuffID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/npc/ai/DeerBoss.h"
#include "game/npc/ai/LightEmpress.h"
#include "game/state/WorldModes.h"
#include "support/HuntingGround.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class QueensAndDeerTest : public HuntingGround {
protected:
    QueensAndDeerTest() {
        hero.statLifeMax = hero.statLife = 100000;
        hero.immune = true;
        hero.immuneTime = 100000;
    }

    static void ClearShots() {
        for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
            Main::projectile[slot].active = false;
        }
    }
};

TEST_F(QueensAndDeerTest, TheDeerStampsAheadTwiceAndThenAllAroundIt) {
    NPC& boss = Spawn(NPCID::Ruruzediv, 6);
    const DeerBoss deer{boss};
    for (const auto& [state, spikes] : {std::pair(DeerBoss::State::SpikingAhead, 20),
                                        {DeerBoss::State::SpikingAhead, 20},
                                        {DeerBoss::State::SpikingAround, 30}}) {
        ASSERT_TRUE(RunUntil(200, [&] { return deer.state() != DeerBoss::State::Chasing; }));
        EXPECT_EQ(deer.state(), state);
        ClearShots();
        ASSERT_TRUE(RunUntil(200, [&] { return deer.state() == DeerBoss::State::Chasing; }));
        EXPECT_EQ(Shots(ProjectileID::RuruzedivIceSpike), spikes);
    }
}

TEST_F(QueensAndDeerTest, TheDeerUsesItsOtherAttacks) {
    NPC& boss = Spawn(NPCID::Ruruzediv, 6);
    const DeerBoss deer{boss};
    Run(1);
    deer.Enter(DeerBoss::State::HurlingRubble);
    Run(60);
    EXPECT_EQ(Shots(ProjectileID::RuruzedivRangedProjectile), 20);
    deer.Enter(DeerBoss::State::Howling);
    Run(60);
    EXPECT_NE(hero.FindBuffIndex(BuffID::Slow), -1);
    deer.Enter(DeerBoss::State::CallingHands);
    Run(60);
    EXPECT_EQ(Shots(ProjectileID::InsanityShadowHostile), 6);
}

TEST_F(QueensAndDeerTest, TheDeerLandsWithItsHoovesOnTheGround) {
    const NPC& boss = Spawn(NPCID::Ruruzediv, 20, 12);
    Run(120);
    EXPECT_EQ(boss.velocity.Y, 0);
    EXPECT_NEAR(boss.Bottom().Y, Feet(0, 0).Y, 5);
}

TEST_F(QueensAndDeerTest, TheDeerCannotBeHurtFromAfar) {
    NPC& boss = Spawn(NPCID::Ruruzediv, 40);
    Run(30);
    EXPECT_TRUE(boss.dontTakeDamage);
    hero.SetBottom(boss.Bottom());
    Run(1);
    EXPECT_FALSE(boss.dontTakeDamage);
}

TEST_F(QueensAndDeerTest, TheDeerGoesOnceItsTimeIsUp) {
    NPC& boss = Spawn(NPCID::Ruruzediv, 6);
    Run(10);
    hero.dead = true;
    Run(200);
    EXPECT_TRUE(boss.active);
    boss.timeLeft = 0;
    EXPECT_TRUE(RunUntil(45, [&] { return !boss.active; }));
}

TEST_F(QueensAndDeerTest, TheQueenTakesToTheAirAtHalfHerLife) {
    NPC& queen = Spawn(NPCID::QueenSlimeBoss, 10);
    Run(5);
    EXPECT_FALSE(queen.noGravity);
    queen.life = queen.lifeMax * 9 / 10;
    Run(1);
    EXPECT_GT(NPC::CountNPCS(NPCID::QueenSlimeMinionBlue) + NPC::CountNPCS(NPCID::QueenSlimeMinionPink) +
                  NPC::CountNPCS(NPCID::QueenSlimeMinionPurple),
              0);
    queen.life = queen.lifeMax / 2 - 1;
    Run(2);
    EXPECT_TRUE(queen.noGravity);
    ASSERT_TRUE(RunUntil(1200, [] { return Shots(ProjectileID::QueenSlimeGelAttack) > 0; }));
    EXPECT_EQ(Shots(ProjectileID::QueenSlimeGelAttack), 10);
}

TEST_F(QueensAndDeerTest, TheQueenSlamsDownAndComesAfterThoseOutOfReach) {
    constexpr float kIdle = 0;
    constexpr float kSlamming = 4;
    NPC& queen = Spawn(NPCID::QueenSlimeBoss, 10);
    Run(5);
    queen.ai[0] = kSlamming;
    queen.ai[1] = queen.ai[2] = 0;
    ASSERT_TRUE(RunUntil(300, [&] { return queen.ai[0] == kIdle; }));
    EXPECT_EQ(Shots(ProjectileID::QueenSlimeSmash), 1);

    hero.SetBottom(Feet(-60, 40));
    ASSERT_TRUE(RunUntil(1200, [&] { return queen.Distance(hero.Center()) < 300; }));
}

TEST_F(QueensAndDeerTest, TheEmpressUsesEachOfHerSpells) {
    using State = LightEmpress::State;
    NPC& boss = Spawn(NPCID::HallowBoss, 0, 20);
    const LightEmpress empress{boss};
    Run(179);
    EXPECT_TRUE(boss.dontTakeDamage);
    Run(2);
    EXPECT_FALSE(boss.dontTakeDamage);

    struct Case {
        State state;
        int projectile;
        int count;
    };
    for (const Case& spell : {Case{State::Streaks, ProjectileID::HallowBossRainbowStreak, 20},
                              Case{State::LanceVolley, ProjectileID::FairyQueenLance, 25},
                              Case{State::LastingRainbow, ProjectileID::HallowBossLastingRainbow, 13},
                              Case{State::SunDance, ProjectileID::FairyQueenSunDance, 18},
                              Case{State::LanceWalls, ProjectileID::FairyQueenLance, 56},
                              Case{State::ChasingLances, ProjectileID::FairyQueenLance, 34},
                              Case{State::StreakBurst, ProjectileID::HallowBossRainbowStreak, 8}}) {
        ClearShots();
        empress.Enter(spell.state);
        ASSERT_TRUE(RunUntil(400, [&] { return empress.state() == State::Choosing; }));
        EXPECT_EQ(Shots(spell.projectile), spell.count) << static_cast<int>(spell.state);
    }
}

TEST_F(QueensAndDeerTest, TheEmpressChangesAtHalfHerLife) {
    NPC& boss = Spawn(NPCID::HallowBoss, 0, 20);
    const LightEmpress empress{boss};
    Run(181);
    boss.life = boss.lifeMax / 2;
    ASSERT_TRUE(RunUntil(400, [&] { return empress.state() == LightEmpress::State::Transforming; }));
    Run(40);
    EXPECT_TRUE(boss.dontTakeDamage);
    ASSERT_TRUE(RunUntil(400, [&] { return empress.state() == LightEmpress::State::Choosing; }));
    EXPECT_TRUE(boss.AI_120_HallowBoss_IsInPhase2());
    EXPECT_TRUE(RunUntil(100, [&] { return empress.state() == LightEmpress::State::LanceWalls; }));
}

/// Losing her target in the middle of the change must not carry her off to the corner of the world.
TEST_F(QueensAndDeerTest, TheEmpressStaysWhereSheIsWhenHerTargetIsGone) {
    NPC& boss = Spawn(NPCID::HallowBoss, 0, 20);
    const LightEmpress empress{boss};
    Run(181);
    empress.Enter(LightEmpress::State::Transforming);
    Run(60);
    hero.active = false;
    Run(40);
    EXPECT_LT(boss.Distance(Feet(0, 0)), 2000);
}

TEST_F(QueensAndDeerTest, TheEmpressIsOverwhelmingByDayAndLeavesAtDusk) {
    Main::dayTime = true;
    Main::time = 0;
    NPC& boss = Spawn(NPCID::HallowBoss, 0, 20);
    Run(181);
    EXPECT_TRUE(boss.AI_120_HallowBoss_IsGenuinelyEnraged());
    EXPECT_EQ(boss.damage, 9999);
    Main::dayTime = false;
    EXPECT_TRUE(RunUntil(900, [&] { return !boss.active; }));
}

TEST_F(QueensAndDeerTest, EachFightsOnInExpertWorldsAndLeavesTheDead) {
    Main::SetGameMode(GameModeID::Expert);
    for (const int type : {NPCID::Ruruzediv, NPCID::QueenSlimeBoss, NPCID::HallowBoss}) {
        hero.dead = false;
        NPC& boss = Spawn(type, 10, 5);
        Run(1500);
        boss.life = boss.lifeMax / 3;
        Run(1500);
        ASSERT_TRUE(boss.active) << boss.TypeName();
        EXPECT_LT(boss.Distance(hero.Center()), 2000) << boss.TypeName();

        hero.dead = true;
        if (type == NPCID::Ruruzediv) {
            Run(200);
            boss.timeLeft = 0;
        }
        EXPECT_TRUE(RunUntil(1500, [&] { return !boss.active; })) << type;
    }
}

} // namespace
} // namespace sod
