// The creatures of the moons, the invasions, the pillars and the siege, as a player meets them.
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/state/WorldModes.h"
#include "support/HuntingGround.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class EventCreaturesTest : public HuntingGround {
protected:
    EventCreaturesTest() {
        hero.statLifeMax = hero.statLife = 100000;
        hero.immune = true;
        hero.immuneTime = 100000;
    }

    static NPC* Find(int type) {
        for (NPC& npc : ActiveNPCs()) {
            if (npc.type == type) {
                return &npc;
            }
        }
        return nullptr;
    }

    static void KillAll(int type) {
        while (NPC* npc = Find(type)) {
            npc->dontTakeDamage = false;
            npc->StrikeNPCNoInteraction(1000000, 0, 1);
        }
    }

    static void ClearShots() {
        for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
            Main::projectile[slot].active = false;
        }
    }
};

TEST_F(EventCreaturesTest, EachFightsWithWeaponsOfItsOwn) {
    struct Case {
        int type;
        int right;
        int up;
        std::initializer_list<int> shots;
    };
    const Case cases[] = {
        {NPCID::SnowmanGangsta, 12, 0, {ProjectileID::BulletSnowman}},
        {NPCID::MourningWood, 25, 0, {ProjectileID::FlamingWood, ProjectileID::GreekFire1}},
        {NPCID::Everscream, 25, 0, {ProjectileID::PineNeedleHostile, ProjectileID::OrnamentHostile}},
        {NPCID::SantaNK1, 25, 0, {ProjectileID::BulletDeadeye, ProjectileID::Spike}},
        {NPCID::IceQueen, 10, 25, {ProjectileID::FrostWave, ProjectileID::FrostShard}},
        {NPCID::ElfCopter, 15, 15, {ProjectileID::BulletDeadeye}},
        {NPCID::MartianTurret, 15, 0, {ProjectileID::MartianTurretBolt}},
        {NPCID::ZorirarRider, 15, 2, {ProjectileID::RayGunnerLaser}},
        {NPCID::StardustJellyfishBig, 5, 15, {ProjectileID::StardustJellyfishSmall}},
        {NPCID::NebulaBrain, 10, 10, {ProjectileID::NebulaEye}},
        {NPCID::SiegeGoblinBomberT1, 12, 0, {ProjectileID::SiegeGoblinBomb}},
        {NPCID::SiegeJavelinstT3, 12, 0, {ProjectileID::SiegeJavelinHostileT3}},
        {NPCID::SiegeDrakinT2, 10, 0, {ProjectileID::SiegeDrakinShot}},
        {NPCID::SiegeOgreT2, 11, 0, {ProjectileID::SiegeOgreSmash}},
        {NPCID::SiegeDarkMageT1, 11, 2, {ProjectileID::SiegeDarkMageBolt}},
        {NPCID::SiegeLightningBugT3, 5, 8, {ProjectileID::SiegeLightningBugZap}},
        {NPCID::SiegeZedid, 20, 20, {ProjectileID::SiegeZedidFlameBreath, ProjectileID::SiegeZedidFireball}},
    };
    for (const Case& test : cases) {
        ClearShots();
        Spawn(test.type, test.right, test.up);
        for (const int shot : test.shots) {
            EXPECT_TRUE(RunUntil(6000, [&] { return Shots(shot) > 0; })) << test.type << " never fires " << shot;
        }
        for (NPC& npc : ActiveNPCs()) {
            npc.active = false;
        }
    }
}

TEST_F(EventCreaturesTest, ASandElementalRaisesTornadoesAsSoonAsItAppears) {
    Spawn(NPCID::SandElemental, 8, 0);
    Run(60);
    EXPECT_EQ(Shots(ProjectileID::SandnadoHostileMark), 3);
}

TEST_F(EventCreaturesTest, ABloodNautilusMirrorsItsTiltAsItTurns) {
    const ScopedValue moon(Main::bloodMoon, true);
    NPC& nautilus = Spawn(NPCID::BloodNautilus, 10, 10);
    nautilus.localAI[0] = 1; // It has already risen out of the ground.
    nautilus.spriteDirection = 1;
    nautilus.rotation = 0.5f;
    Run(1);
    EXPECT_EQ(nautilus.spriteDirection, -1);
    EXPECT_NEAR(nautilus.rotation, -0.5f, 0.03f);
}

TEST_F(EventCreaturesTest, ThePumpkinKingsBladesGoWithHim) {
    NPC& king = Spawn(NPCID::Durezozu, 10, 20);
    Run(2);
    EXPECT_EQ(NPC::CountNPCS(NPCID::DurezozuBlade), 2);
    king.active = false;
    Run(1);
    EXPECT_EQ(NPC::CountNPCS(NPCID::DurezozuBlade), 0);
}

TEST_F(EventCreaturesTest, ASaucerWithoutGunsIsDoneForExceptInAHarderWorld) {
    for (const bool isHard : {false, true}) {
        Main::GameModeInfo = isHard ? GameModeData::ExpertMode : GameModeData::NormalMode;
        Spawn(NPCID::MartianSaucerCore, 10, 25);
        Run(5);
        ASSERT_TRUE(Find(NPCID::MartianSaucer));
        EXPECT_TRUE(Find(NPCID::MartianSaucerCore)->dontTakeDamage);
        KillAll(NPCID::MartianSaucerTurret);
        Run(5);
        EXPECT_TRUE(Find(NPCID::MartianSaucerCore)->dontTakeDamage);

        KillAll(NPCID::MartianSaucerCannon);
        Run(5);
        EXPECT_EQ(Find(NPCID::MartianSaucerCore) != nullptr, isHard);
        if (isHard) {
            EXPECT_FALSE(Find(NPCID::MartianSaucerCore)->dontTakeDamage);
            ClearShots();
            EXPECT_TRUE(RunUntil(600, [] { return Shots(ProjectileID::SaucerDeathray) > 0; }));
            Find(NPCID::MartianSaucerCore)->dontTakeDamage = true; // As whoever joins now has it.
            Run(1);
            EXPECT_FALSE(Find(NPCID::MartianSaucerCore)->dontTakeDamage);
        }
    }
}

TEST_F(EventCreaturesTest, APirateShipSinksWithItsLastCannon) {
    Spawn(NPCID::PirateShip, 0, 40);
    EXPECT_TRUE(RunUntil(600, [] { return Shots(ProjectileID::CannonballHostile) > 0; }));
    ASSERT_EQ(NPC::CountNPCS(NPCID::PirateShipCannon), 4);
    KillAll(NPCID::PirateShipCannon);
    Run(2);
    EXPECT_FALSE(Find(NPCID::PirateShip));
}

TEST_F(EventCreaturesTest, OnlyAProbeThatGetsAwayBringsTheMartians) {
    hero.statLifeMax = 400;
    Spawn(NPCID::MartianProbe, 0, 18);
    ASSERT_TRUE(RunUntil(600, [] { return Find(NPCID::MartianProbe)->ai[0] == 2; }));
    EXPECT_EQ(Main::invasionType, 0);
    EXPECT_TRUE(RunUntil(600, [] { return Find(NPCID::MartianProbe) == nullptr; }));
    EXPECT_EQ(Main::invasionType, InvasionID::MartianMadness);
    Main::invasionType = 0;
}

TEST_F(EventCreaturesTest, APillarIsSafeBehindItsShieldAndCrumblesWithoutIt) {
    NPC& pillar = Spawn(NPCID::LunarTowerSolar, 20, 12);
    NPC::ShieldStrengthTowerSolar = 1;
    Run(2);
    EXPECT_TRUE(pillar.dontTakeDamage);
    NPC::ShieldStrengthTowerSolar = 0;
    EXPECT_TRUE(RunUntil(300, [] { return Find(NPCID::SolarGoop) != nullptr; }));
    EXPECT_FALSE(pillar.dontTakeDamage);

    constexpr float kCrumbling = 1;
    pillar.ai = {0, 0, kCrumbling, 0};
    Run(170);
    EXPECT_TRUE(pillar.active);
    Run(15);
    EXPECT_FALSE(pillar.active);
}

TEST_F(EventCreaturesTest, StarsCallWhateverIsMissing) {
    NPC& pillar = Spawn(NPCID::LunarTowerStardust, 20, 12);
    pillar.SpawnStardustMark_StardustTower();
    int called = 0;
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& mark = Main::projectile[slot];
        called += mark.active && mark.type == ProjectileID::StardustTowerMark && mark.localAI[0] != 0;
    }
    EXPECT_EQ(called, 1);

    ClearShots();
    for (const int type : {NPCID::StardustCellBig, NPCID::StardustCellBig, NPCID::StardustWormHead,
                           NPCID::StardustWormHead, NPCID::StardustJellyfishBig}) {
        Spawn(type, 30, 10);
    }
    pillar.SpawnStardustMark_StardustTower();
    EXPECT_EQ(Shots(ProjectileID::StardustTowerMark), 0);
}

TEST_F(EventCreaturesTest, TheMothLaysEggsThatHatch) {
    Main::dayTime = true;
    Main::eclipse = true;
    Spawn(NPCID::Vuvazaz, 0, 12);
    EXPECT_TRUE(RunUntil(20000, [] { return Find(NPCID::VuvazazEgg) != nullptr; }));
    EXPECT_TRUE(RunUntil(2000, [] { return Find(NPCID::VuvazazSpawn) != nullptr; }));
    Main::eclipse = false;
}

TEST_F(EventCreaturesTest, BombersBlowThemselvesUp) {
    for (const auto& [type, right, up] :
         {std::tuple(NPCID::MartianDrone, 3, 20), {NPCID::SiegeKoboldWalkerT2, 10, 0}}) {
        Spawn(type, right, up);
        bool hasBurst = false;
        EXPECT_TRUE(RunUntil(3000, [&] {
            const NPC* bomber = Find(type);
            hasBurst |= bomber != nullptr && bomber->width == 192;
            return bomber == nullptr;
        })) << type;
        EXPECT_TRUE(hasBurst) << type;
    }
}

TEST_F(EventCreaturesTest, BesiegersSeekTheCrystalFromAfarEvenThroughAWall) {
    hero.position.X -= 1500;
    Spawn(NPCID::SiegeDerudadCrystal, 0);
    Pillar(10, 20);
    for (const int type : {NPCID::SiegeGoblinT1, NPCID::SiegeWyvernT1}) {
        const NPC& besieger = Spawn(type, 25, type == NPCID::SiegeWyvernT1 ? 25 : 0);
        EXPECT_TRUE(RunUntil(4000, [&] {
            return besieger.Center().WithinRange(Find(NPCID::SiegeDerudadCrystal)->Center(), 50);
        })) << type;
    }
}

} // namespace
} // namespace sod
