// The bosses of the temple, the sea, the cult and the moon, from their first tick to what their death leaves behind.
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/ai/Cultist.h"
#include "game/npc/ai/MoonBoss.h"
#include "game/npc/ai/SeaBoss.h"
#include "game/state/WorldModes.h"
#include "support/HuntingGround.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class LateBossesTest : public HuntingGround {
protected:
    static NPC* Find(int type, int skip = 0) {
        for (NPC& npc : ActiveNPCs()) {
            if (npc.type == type && skip-- == 0) {
                return &npc;
            }
        }
        return nullptr;
    }

    static void Kill(NPC& npc) {
        npc.dontTakeDamage = false;
        npc.StrikeNPCNoInteraction(npc.lifeMax * 10 + 9999, 0, 1);
    }

    static void KillAll(int type) {
        while (NPC* npc = Find(type)) {
            Kill(*npc);
        }
    }

    void KeepHeroAlive() {
        hero.statLifeMax = hero.statLife = 100000;
        hero.immune = true;
        hero.immuneTime = 100000;
    }

    static SeaBossState StateOf(const NPC& npc) { return static_cast<SeaBossState>(ToInt(npc.ai[0])); }
};

TEST_F(LateBossesTest, TheTempleBossIsShieldedByItsHeadWhichFliesOnByItself) {
    NPC& body = Spawn(NPCID::Golem, 12);
    Run(2);
    ASSERT_TRUE(Find(NPCID::GolemHead) && Find(NPCID::GolemFistLeft) && Find(NPCID::GolemFistRight));
    EXPECT_TRUE(body.dontTakeDamage);

    Kill(*Find(NPCID::GolemHead));
    Run(2);
    EXPECT_TRUE(Find(NPCID::GolemHeadFree));
    EXPECT_FALSE(body.dontTakeDamage);

    Kill(body);
    NPC::golemBoss = -1;
    Run(2);
    EXPECT_TRUE(NPC::downedGolemBoss);
    EXPECT_FALSE(Find(NPCID::GolemHeadFree) || Find(NPCID::GolemFistLeft) || Find(NPCID::GolemFistRight));
}

TEST_F(LateBossesTest, TheTempleBossHopsAndPunches) {
    KeepHeroAlive();
    NPC& body = Spawn(NPCID::Golem, 12);
    EXPECT_TRUE(RunUntil(400, [&] { return body.velocity.Y < -10; }));
    EXPECT_TRUE(RunUntil(400, [&] { return Find(NPCID::GolemFistLeft)->ai[0] == 2; }));
    EXPECT_TRUE(RunUntil(400, [&] { return Shots(ProjectileID::Fireball) > 0; }));
}

TEST_F(LateBossesTest, TheSeaBossChangesItsFormAsItIsHurt) {
    KeepHeroAlive();
    NPC& boss = Spawn(NPCID::DukeFishron, 10, 10);
    const auto reaches = [&](SeaBossState state) {
        return RunUntil(2500, [&] { return StateOf(boss) == state; }).has_value();
    };
    EXPECT_TRUE(reaches(SeaBossState::Dashing));
    EXPECT_TRUE(reaches(SeaBossState::BlowingBubbles));
    EXPECT_TRUE(reaches(SeaBossState::CallingStorms));
    Run(65);
    EXPECT_EQ(Shots(ProjectileID::SharknadoBolt), 2);

    boss.life = boss.lifeMax / 2;
    EXPECT_TRUE(reaches(SeaBossState::Enraging));
    EXPECT_TRUE(boss.dontTakeDamage);
    EXPECT_TRUE(reaches(SeaBossState::CirclingInBubbles));

    // Only in expert worlds does it have a third form.
    boss.life = boss.lifeMax / 10;
    EXPECT_FALSE(reaches(SeaBossState::Fading));
    Main::SetGameMode(GameModeID::Expert);
    EXPECT_TRUE(reaches(SeaBossState::Fading));
    EXPECT_TRUE(reaches(SeaBossState::Teleporting));
}

TEST_F(LateBossesTest, TheSeaBossIsFiercerAwayFromTheSea) {
    KeepHeroAlive();
    Main::maxTilesX = 4200;
    NPC& boss = Spawn(NPCID::DukeFishron, 10, 10);
    Run(1);
    EXPECT_EQ(boss.damage, boss.defDamage);
    hero.position.X = 2100 * 16;
    boss.position.X = hero.position.X;
    Run(1);
    EXPECT_EQ(boss.damage, 2 * boss.defDamage);
}

TEST_F(LateBossesTest, TheRitualIsBrokenByFindingTheCultistAmongHisClones) {
    KeepHeroAlive();
    NPC& boss = Spawn(NPCID::CultistBoss, 10, 5);
    Run(1);
    const Cultist cultist{boss};
    const auto holdRitual = [&] {
        cultist.Enter(CultistState::Ritual);
        Run(125);
    };
    holdRitual();
    EXPECT_EQ(cultist.Clones().Count(), 2);
    EXPECT_FALSE(boss.dontTakeDamage);

    cultist.Clones()[0]->justHit = true;
    cultist.Clones()[0]->AI();
    EXPECT_EQ(cultist.state(), CultistState::Stunned);
    EXPECT_EQ(cultist.Clones().Count(), 1);

    holdRitual();
    EXPECT_EQ(cultist.Clones().Count(), 3);
    boss.justHit = true;
    boss.AI();
    EXPECT_EQ(cultist.Clones().Count(), 0);
    EXPECT_EQ(cultist.state(), CultistState::Choosing);
}

TEST_F(LateBossesTest, TheCultistCastsEachOfHisSpells) {
    KeepHeroAlive();
    NPC& boss = Spawn(NPCID::CultistBoss, 10, 5);
    Run(1);
    const Cultist cultist{boss};
    const auto casts = [&](CultistState spell, const std::function<bool()>& done) {
        cultist.Enter(spell);
        return RunUntil(130, done).has_value();
    };
    const auto shows = [](int projectile) { return [projectile] { return Shots(projectile) > 0; }; };
    EXPECT_TRUE(casts(CultistState::IceMist, shows(ProjectileID::CultistBossIceMist)));
    EXPECT_TRUE(casts(CultistState::Fireballs, shows(ProjectileID::CultistBossFireBall)));
    EXPECT_TRUE(casts(CultistState::Lightning, shows(ProjectileID::CultistBossLightningOrb)));
    EXPECT_TRUE(casts(CultistState::AncientLight, [] { return NPC::CountNPCS(NPCID::AncientLight) == 5; }));
    EXPECT_TRUE(casts(CultistState::AncientDoom, [] { return NPC::AnyNPCs(NPCID::AncientDoom); }));
}

TEST_F(LateBossesTest, TheTabletCallsTheCultistOnceItsWorshippersAreDead) {
    KeepHeroAlive();
    NPC& tablet = Spawn(NPCID::CultistTablet, 0, 3);
    Run(1);
    ASSERT_TRUE(tablet.active);
    EXPECT_EQ(NPC::CountNPCS(NPCID::CultistDevote), 2);
    EXPECT_EQ(NPC::CountNPCS(NPCID::CultistArcherBlue), 2);

    KillAll(NPCID::CultistArcherBlue);
    Run(1);
    EXPECT_FALSE(Find(NPCID::CultistBoss));
    KillAll(NPCID::CultistDevote);
    Run(1);
    EXPECT_TRUE(Find(NPCID::CultistBoss));
    Run(302);
    EXPECT_FALSE(tablet.active && tablet.type == NPCID::CultistTablet);
}

TEST_F(LateBossesTest, EachLeavesWhenNobodyIsLeftToFight) {
    for (const int type : {NPCID::Golem, NPCID::DukeFishron, NPCID::CultistBoss}) {
        hero.dead = false;
        NPC& boss = Spawn(type, 10, 5);
        Run(100);
        ASSERT_TRUE(boss.active) << type;
        hero.dead = true;
        EXPECT_TRUE(RunUntil(1500, [&] { return !NPC::AnyNPCs(type); })) << type;
    }
}

class MoonBossTest : public LateBossesTest {
protected:
    MoonBossTest() { KeepHeroAlive(); }

    NPC& core = Spawn(NPCID::MoonLordCore, 0, 0);

    MoonBossPhase phase() const { return static_cast<MoonBossPhase>(ToInt(core.ai[0])); }

    void LoseEyes() {
        Run(62);
        for (const int type : {NPCID::MoonLordHead, NPCID::MoonLordHand, NPCID::MoonLordHand}) {
            for (NPC& part : ActiveNPCs()) {
                if (part.type == type && part.ai[0] != kEyeIsLost) {
                    Kill(part);
                    break;
                }
            }
        }
        Run(1);
    }
};

TEST_F(MoonBossTest, LiesOpenOnceItsThreeEyesHaveTornThemselvesFree) {
    Run(62);
    EXPECT_EQ(phase(), MoonBossPhase::Guarded);
    EXPECT_TRUE(core.dontTakeDamage);
    LoseEyes();
    EXPECT_EQ(NPC::CountNPCS(NPCID::MoonLordFreeEye), 3);
    EXPECT_EQ(phase(), MoonBossPhase::Exposed);
    EXPECT_FALSE(core.dontTakeDamage);
}

TEST_F(MoonBossTest, DiesInTenSecondsAndTakesEverythingWithIt) {
    NPC::downedMoonlord = false;
    LoseEyes();
    Kill(core);
    EXPECT_EQ(phase(), MoonBossPhase::Dying);
    core.direction = -1; // A guest knows none that faces neither way.
    const float x = core.position.X;
    Run(598);
    EXPECT_TRUE(core.active);
    EXPECT_NEAR(core.position.X, x, 16);
    EXPECT_FALSE(NPC::AnyNPCs(NPCID::MoonLordFreeEye));
    Run(3);
    EXPECT_FALSE(core.active && core.type == NPCID::MoonLordCore);
    EXPECT_TRUE(NPC::downedMoonlord);
    EXPECT_FALSE(NPC::AnyNPCs(NPCID::MoonLordHand) || NPC::AnyNPCs(NPCID::MoonLordHead));
}

TEST_F(MoonBossTest, LeavesWhenNobodyIsLeft) {
    Run(62);
    NPC::LunarApocalypseIsUp = true;
    hero.dead = true;
    Run(63);
    for (const int type : {NPCID::MoonLordCore, NPCID::MoonLordHead, NPCID::MoonLordHand}) {
        EXPECT_FALSE(NPC::AnyNPCs(type));
    }
    EXPECT_FALSE(NPC::LunarApocalypseIsUp);
}

TEST_F(LateBossesTest, WhoJoinsInMidBattleSeesTheBossAsItIs) {
    const ScopedValue asGuest(Main::netMode, Main::kClientOnly);
    for (const int type : {NPCID::CultistBoss, NPCID::BloodNautilus}) {
        const NPC& boss = Spawn(type, 10, 20);
        Run(2);
        EXPECT_EQ(boss.alpha, 0) << type;
    }
    NPC& core = Spawn(NPCID::MoonLordCore, 10, 20);
    core.ai[0] = static_cast<float>(MoonBossPhase::Exposed);
    Run(2);
    EXPECT_FALSE(core.dontTakeDamage);
}

TEST_F(MoonBossTest, LeavesSoundlyWhenThereIsNoRoomForItsParts) {
    Run(10);
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        if (!Main::npc[slot].active) {
            Spawn(NPCID::BoundGoblin, 50);
        }
    }
    Run(55);
    EXPECT_FALSE(NPC::AnyNPCs(NPCID::MoonLordCore));
    EXPECT_FALSE(NPC::AnyNPCs(NPCID::MoonLordHand));
}

TEST_F(MoonBossTest, GoesThroughItsWholePlan) {
    const std::array shots{ProjectileID::PhantasmalEye, ProjectileID::PhantasmalSphere, ProjectileID::PhantasmalBolt,
                           ProjectileID::PhantasmalDeathray, ProjectileID::MoonLeech};
    Run(1300);
    for (const int shot : shots) {
        EXPECT_GT(Shots(shot), 0) << shot;
    }
}

} // namespace
} // namespace sod
