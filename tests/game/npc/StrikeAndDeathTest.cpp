#include "content/ids/BuffID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerIDs.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/LanternNight.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "support/CreatureYard.h"

namespace sod {
namespace {

using NPCCombatTest = CreatureYard;

TEST_F(NPCCombatTest, AStrikeTakesLifePastDefenceAndKnocksBack) {
    struct Case {
        int damage;
        float knockBack;
        int direction;
        bool crit;
        double dealt;
        Vector2 velocity;
    };
    // A zombie of 45 life and 6 defence, walking left. A hit of more than a tenth of its life is heavy.
    const Case cases[] = {
        {1, 4, 1, false, 1, {1.0f, -0.75f}},   {1, 4, 0, true, 2, {0.0f, -1.05f}}, {13, 4, 1, false, 10, {2.0f, -1.5f}},
        {13, 4, 0, false, 10, {-1.0f, -1.5f}}, {13, 0, 1, true, 20, {-1, 0}},      {13, 90, -1, false, 10, {-16, -12}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(&c - cases);
        NPC& zombie = Spawn(NPCID::Zombie);
        zombie.velocity = {-1, 0};
        EXPECT_EQ(zombie.StrikeNPC(c.damage, c.knockBack, c.direction, c.crit), c.dealt);
        EXPECT_EQ(zombie.life, 45 - c.dealt);
        EXPECT_NEAR((zombie.velocity - c.velocity).Length(), 0, 1e-5);
    }
}

TEST_F(NPCCombatTest, ASegmentPassesWoundsAndCreditToItsHead) {
    NPC& head = Spawn(NPCID::DevourerHead);
    NPC& body = Spawn(NPCID::DevourerBody);
    head.realLife = body.realLife = head.whoAmI;
    body.StrikeNPC(53, 0, 0);
    EXPECT_EQ(body.GetLifePercent(), 0.5f);
    EXPECT_TRUE(head.AnyInteractions());
    Slay(body);
    EXPECT_FALSE(head.active);
}

TEST_F(NPCCombatTest, StrikesOfNobodyNeverCostThePlayerLaterCredit) {
    NPC& zombie = Spawn(NPCID::Zombie);
    zombie.StrikeNPCNoInteraction(1, 0, 0);
    EXPECT_FALSE(zombie.AnyInteractions());
    zombie.StrikeNPCNoInteraction(1, 0, 0, false, false, true);
    Main::netMode = Main::kClientOnly;
    zombie.StrikeNPCNoInteraction(1, 0, 0);

    Main::netMode = Main::kSinglePlayer;
    zombie.StrikeNPC(1, 0, 0);
    EXPECT_TRUE(zombie.AnyInteractions());
}

TEST_F(NPCCombatTest, KillsDropGelCoinsAndEveryFiftiethABanner) {
    const int banner = Item::BannerToItem(Item::NPCtoBanner(NPCID::BlueSlime));
    for (int kills = 0; kills < 50; kills++) {
        EXPECT_EQ(Dropped(banner), 0);
        Slay(Spawn(NPCID::BlueSlime));
    }
    EXPECT_EQ(Dropped(banner), 1);
    EXPECT_GE(Dropped(ItemID::Gel), 50);
    // The rolls raise a value by about half on average.
    EXPECT_NEAR(DroppedCopper(), 50 * 25 * 1.47, 250);
}

TEST_F(NPCCombatTest, StolenCoinsComeBackInFull) {
    for (const int stolen : {1, 100, 10'000, 1'234'567}) {
        Main::item.Clear();
        NPC& thief = Spawn(NPCID::Bunny);
        thief.extraValue = stolen;
        Slay(thief);
        EXPECT_EQ(DroppedCopper(), stolen);
    }
}

TEST_F(NPCCombatTest, OnlyTheLastPartOfABossBringsTheVictory) {
    for (const auto& [first, last, downed] :
         {std::tuple{NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail, &NPC::downedBoss2},
          {NPCID::Zazirurad, NPCID::Doderevudi, &NPC::downedMechBoss2}}) {
        Main::item.Clear();
        LanternNight::NextNightIsLanternNight = false;
        NPC& survivor = Spawn(last);
        Slay(Spawn(first));
        EXPECT_FALSE(*downed || Dropped(ItemID::Heart) >= 5);
        EXPECT_TRUE(survivor.AnyInteractions());
        Slay(survivor);
        EXPECT_TRUE(*downed && Dropped(ItemID::Heart) >= 5 && LanternNight::NextNightIsLanternNight);
    }
    EXPECT_TRUE(WorldGen::spawnMeteor && NPC::downedMechBossAny);
}

TEST_F(NPCCombatTest, AnExpertBossLeavesABagInPlaceOfCoins) {
    Main::SetGameMode(GameModeID::Expert);
    Slay(Spawn(NPCID::KingSlime));
    EXPECT_EQ(Dropped(ItemID::KingSlimeBossBag), 1);
    EXPECT_EQ(DroppedCopper(), 0);
    EXPECT_TRUE(NPC::downedSlimeKing && NPC::AnyNPCs(NPCID::TownSlimeBlue));
}

TEST_F(NPCCombatTest, ATowerFallsAtTheSecondBlow) {
    NPC& tower = Spawn(NPCID::LunarTowerSolar);
    Slay(tower);
    EXPECT_TRUE(tower.active && tower.dontTakeDamage && !NPC::downedTowerSolar);
    Slay(tower);
    EXPECT_TRUE(!tower.active && NPC::downedTowerSolar);
}

TEST_F(NPCCombatTest, AResidentGetsAGraveOnlyAmongHardcorePlayers) {
    Slay(Spawn(NPCID::Nurse));
    EXPECT_FALSE(Main::projectile[0].active);
    EXPECT_EQ(hero.ladyBugLuckTimeLeft, -3600);

    hero.difficulty = PlayerDifficultyID::Hardcore;
    NPC& nurse = Spawn(NPCID::Nurse);
    nurse.GivenName = "Maren";
    Slay(nurse);
    EXPECT_THAT(Main::projectile[0].miscText, testing::StartsWith("Maren the Nurse"));
}

TEST_F(NPCCombatTest, KillsAdvanceMoonWavesAndInvasions) {
    Main::pumpkinMoon = true;
    NPC::waveNumber = 1;
    NPC::totalInvasionPoints = 0;
    Slay(Spawn(NPCID::Yeti));
    Slay(Spawn(NPCID::Hellhound));
    EXPECT_EQ(NPC::waveKills, 5);
    Slay(Spawn(NPCID::Durezozu));
    EXPECT_EQ(std::tuple(NPC::waveNumber, NPC::waveKills, NPC::totalInvasionPoints), std::tuple(2, 0, 155));
    for (int kings = 0; kings < 90; kings++) {
        Slay(Spawn(NPCID::Durezozu));
    }
    EXPECT_EQ(NPC::waveNumber, 20);

    Main::invasionType = InvasionID::GoblinArmy;
    Main::invasionSize = Main::invasionSizeStart = 80;
    for (const int type : {NPCID::GoblinPeon, NPCID::GoblinSummoner, NPCID::ShadowFlameApparition, NPCID::Pirate}) {
        Slay(Spawn(type));
    }
    EXPECT_EQ(Main::invasionSize, 69);
}

TEST_F(NPCCombatTest, AResidentTakesOneHitAtATimeAndTheWardStrikesBack) {
    NPC& guide = SpawnInert(NPCID::Guide);
    const NPC& first = SpawnInert(NPCID::Zombie);
    const NPC& second = SpawnInert(NPCID::Zombie);
    guide.AddBuff(BuffID::DryadsWard, 60);
    Run(10);
    EXPECT_NEAR(guide.lifeMax - guide.life, 6.5, 3);
    EXPECT_LT(first.life, first.lifeMax);
    EXPECT_EQ(second.life, second.lifeMax);
}

TEST_F(NPCCombatTest, AWeaponReachesOnlyInFront) {
    NPC& butcher = Spawn(NPCID::Butcher);
    for (const int facing : {-1, 1}) {
        butcher.direction = facing;
        const Rectangle victim{ToInt(butcher.Center().X) + 25, kFloor - 42, 20, 42};
        int specialHit = 1;
        float factor = 1;
        Rectangle reach = butcher.Hitbox();
        NPC::GetMeleeCollisionData(victim, butcher.whoAmI, specialHit, factor, reach);
        EXPECT_EQ(reach.Intersects(victim), facing == 1);
        EXPECT_EQ(factor, facing == 1 ? 1.35f : 1);
    }
}

TEST_F(NPCCombatTest, CrittersAreSparedAtFirstAndCanBeCaughtAndReleased) {
    NPC& bunny = SpawnInert(NPCID::Bunny);
    Run(90);
    EXPECT_TRUE(bunny.friendly);
    Run(1);
    EXPECT_FALSE(bunny.friendly);

    NPC::CatchNPC(bunny.whoAmI);
    EXPECT_FALSE(bunny.active);
    NPC& copy = Spawn(NPCID::Bunny);
    copy.SpawnedFromStatue = true;
    NPC::CatchNPC(copy.whoAmI);
    EXPECT_EQ(Dropped(ItemID::Bunny), 1);

    while (NPC::ReleaseNPC(3200, kFloor, NPCID::Bunny, 0, hero.whoAmI) >= 0) {
    }
    EXPECT_EQ(NPC::CountNPCS(NPCID::Bunny), 150);

    // Whoever has the slot next did not let them go.
    Player::Hooks::PlayerDisconnect(hero.whoAmI);
    const NPC& orphan = Main::npc[NPC::FindFirstNPC(NPCID::Bunny)];
    EXPECT_NE(orphan.releaseOwner, hero.whoAmI);
    EXPECT_NE(orphan.releaseOwner, 255);
}

TEST_F(NPCCombatTest, ALadyBugBlessesByNearnessAndCursesWhenKilled) {
    NPC& bug = Spawn(NPCID::LadyBug);
    bug.SetCenter(hero.Center() + Vector2(400, 0));
    bug.LadyBugLuck(hero.whoAmI);
    EXPECT_EQ(hero.ladyBugLuckTimeLeft, 675);

    bug.SetCenter(hero.Center());
    Slay(bug);
    bug.LadyBugLuck(hero.whoAmI);
    EXPECT_EQ(hero.ladyBugLuckTimeLeft, -10800);
}

} // namespace
} // namespace sod
