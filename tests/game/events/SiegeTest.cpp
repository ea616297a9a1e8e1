/*
 * Drives a siege through its waves on a small floor and checks how it is won, lost and paid for.
 * Begin summons the crystal at the stand which the fixture has built, Tick then lets the event and
 * its creatures advance in step, and BeatWave reports kills straight to SiegeEvent::CheckProgress
 * without any fighting. Progress is static and would pass from one test to the next, so the
 * fixture resets it first.
 */
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/events/SiegeEvent.h"

#include "base/utils/AnyOf.h"
#include "game/events/siege/SiegeRun.h"
#include "game/state/WorldModes.h"
#include "support/CreatureYard.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class SiegeTest : public CreatureYard {
protected:
    SiegeTest() {
        SiegeEvent::ResetProgressEntirely();
        Main::CurrentFrameFlags::ActivePlayersCount = 1;
        // The stand is 5 by 3 tiles with its lowest row directly above the floor. The frames rise
        // by 18 per tile, from (0, 0) to (72, 36), so that the tiles read as one object and not as
        // fifteen corners.
        SmallWorld::Fill(197, kFloorRow - 3, 5, 3, TileID::ElderCrystalStand);
        for (int x = 0; x < 5; x++) {
            for (int y = 0; y < 3; y++) {
                Main::tile(197 + x, kFloorRow - 3 + y).frameX(ToShort(x * 18));
                Main::tile(197 + x, kFloorRow - 3 + y).frameY(ToShort(y * 18));
            }
        }
    }

    // The flags of the other tiers must be cleared as well, since a test may begin several tiers
    // in turn: tier 3 has hardMode and Golem but not the mech boss flag. A failed ASSERT leaves
    // only this helper, not the test that called it.
    void Begin(int tier) {
        Main::hardMode = tier > 1;
        NPC::downedMechBossAny = tier == 2;
        NPC::downedGolemBoss = tier == 3;
        SiegeEvent::SummonCrystal(199, kFloorRow - 1, hero.whoAmI);
        ASSERT_TRUE(SiegeEvent::Ongoing);
        ASSERT_EQ(SiegeEvent::OngoingDifficulty, tier);
    }

    static void Tick(int ticks) {
        for (int tick = 0; tick < ticks; tick++) {
            SiegeEvent::UpdateTime();
            Run(1);
        }
    }

    /// Scores a wave's points with its champion last, and waits for the next.
    static void BeatWave() {
        // Indexed by difficulty minus one. Tier 3 has no entry, which is why the champion's kill
        // below is limited to difficulties under 3.
        constexpr int kChampions[] = {NPCID::SiegeDarkMageT1, NPCID::SiegeOgreT2};
        const int wave = NPC::waveNumber;
        // The limit of 300 keeps a wave that cannot be finished by goblins alone from looping
        // forever; the champion is reported only if the wave still stands afterwards.
        for (int kill = 0; kill < 300 && NPC::waveNumber == wave; kill++) {
            SiegeEvent::CheckProgress(NPCID::SiegeGoblinT1);
        }
        if (NPC::waveNumber == wave && SiegeEvent::OngoingDifficulty < 3) {
            SiegeEvent::CheckProgress(kChampions[SiegeEvent::OngoingDifficulty - 1]);
        }
        // This holds for the last wave too: the number goes one past it when the siege is won.
        EXPECT_EQ(NPC::waveNumber, wave + 1);
        SiegeEvent::AttemptToSkipWaitTime();
    }

    // Clears the field without any deaths, so points come from BeatWave alone. The crystal and the
    // gates stay, because the siege needs them for its next wave.
    static void RemoveEnemies() {
        for (int slot = 0; slot < Main::maxNPCs; slot++) {
            NPC& npc = Main::npc[slot];
            npc.active = npc.active && IsAnyOf(npc.type, {NPCID::SiegeDerudadCrystal, NPCID::SiegeLanePortal});
        }
    }
};

TEST_F(SiegeTest, GatesSendWavesUntilTheLastIsBeaten) {
    for (const int tier : {1, 2}) {
        SCOPED_TRACE(tier);
        Begin(tier);
        const int waves = tier == 1 ? 5 : 7;
        for (int wave = 1; wave <= waves; wave++) {
            Tick(420);
            EXPECT_EQ(NPC::waveNumber, wave);
            EXPECT_EQ(NPC::CountNPCS(NPCID::SiegeLanePortal), 2);
            EXPECT_GT(NPC::CountNPCS(NPCID::SiegeGoblinT1) + NPC::CountNPCS(NPCID::SiegeGoblinT2), 0);
            RemoveEnemies();
            BeatWave();
        }
        EXPECT_TRUE(SiegeEvent::WonThisRun);
        Tick(610);
        EXPECT_FALSE(SiegeEvent::Ongoing);
        EXPECT_TRUE(tier == 1 ? SiegeEvent::DownedInvasionT1 : SiegeEvent::DownedInvasionT2);
        EXPECT_GT(Dropped(ItemID::DefenderMedal), 0);
        EXPECT_FALSE(NPC::AnyNPCs(NPCID::SiegeDerudadCrystal));
        Tick(600);
    }
}

TEST_F(SiegeTest, OnlyTheDragonsDeathEndsTheLastWave) {
    Begin(3);
    // Jumps to the last wave instead of beating six others first.
    NPC::waveNumber = 7;
    Tick(301);
    const int slot = NPC::FindFirstNPC(NPCID::SiegeZedid);
    ASSERT_GE(slot, 0);
    SiegeEvent::CheckProgress(NPCID::SiegeZedid); // a wound
    EXPECT_FALSE(SiegeEvent::WonThisRun);

    // The dragon is gone without having died, so a goblin's kill must not count as the victory,
    // and the next tick has to bring the dragon back.
    Main::npc[slot].active = false;
    SiegeEvent::CheckProgress(NPCID::SiegeGoblinT3);
    EXPECT_FALSE(SiegeEvent::WonThisRun);
    Tick(1);
    ASSERT_TRUE(NPC::AnyNPCs(NPCID::SiegeZedid)) << "the dragon does not come back";

    // Looked up again because the new dragon need not have the old one's slot.
    Slay(Main::npc[NPC::FindFirstNPC(NPCID::SiegeZedid)]);
    EXPECT_TRUE(SiegeEvent::WonThisRun);
}

TEST_F(SiegeTest, IsLostWithItsCrystal) {
    Begin(1);
    Tick(301);
    NPC& crystal = Main::npc[NPC::FindFirstNPC(NPCID::SiegeDerudadCrystal)];
    crystal.life = 0;
    crystal.checkDead();
    Tick(2);
    EXPECT_TRUE(SiegeEvent::LostThisRun);
    Tick(610);
    EXPECT_FALSE(SiegeEvent::Ongoing);
    EXPECT_FALSE(SiegeEvent::DownedInvasionT1);
}

TEST_F(SiegeTest, LeavesExpertsInCompanyMoreCrystalsWithEveryKill) {
    Begin(1);
    const auto crystalsOfHalfAWave = [] {
        int crystals = 0;
        // The event's own kill counter is the loop variable, so each call sees the next kill, from
        // 1 to 30. Ten crystals in 30 kills is one for every three.
        for (NPC::waveKills = 1; NPC::waveKills <= 30; NPC::waveKills++) {
            crystals += SiegeEvent::ShouldDropCrystals();
        }
        return crystals;
    };
    EXPECT_EQ(crystalsOfHalfAWave(), 10);

    // A fresh run keeps the first count from influencing the second.
    SiegeEvent::run = {};
    Main::GameModeInfo = GameModeData::ExpertMode;
    Main::netMode = Main::kHostOnly;
    Main::activePlayerCount = 2;
    EXPECT_GT(crystalsOfHalfAWave(), 25);
}

TEST_F(SiegeTest, RaisesAtMostEightFallenGoblins) {
    Begin(1);
    const Vector2 mage(200 * 16, kFloor);
    // Ten deaths are announced, two more than one raising may use; those two must not be enough
    // for another raising at the same place.
    for (int goblin = 0; goblin < 10; goblin++) {
        SiegeEvent::AnnounceGoblinDeath(Spawn(NPCID::SiegeGoblinT1, 40 * goblin));
    }
    ASSERT_TRUE(SiegeEvent::CanRaiseGoblinsHere(mage));
    SiegeEvent::RaiseGoblins(Spawn(NPCID::SiegeDarkMageT1), mage);
    EXPECT_EQ(NPC::CountNPCS(NPCID::SiegeSkeletonT1), 8);
    EXPECT_FALSE(SiegeEvent::CanRaiseGoblinsHere(mage));
}

} // namespace
} // namespace sod
