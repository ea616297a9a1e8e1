#include "content/ids/BuffID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/DustPool.h"
#include "game/entities/Gore.h"
#include "game/entities/GorePool.h"
#include "game/entities/NPCPool.h"
#include "game/world/tiles/Tile.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

class HitEffectTest : public HuntingGround {
protected:
    static void Kill(NPC& npc) {
        npc.life = 0;
        npc.HitEffect(1, 10);
    }

    static std::multiset<int> Gores() {
        std::multiset<int> types;
        for (const Gore& gore : Main::gore) {
            if (gore.active) {
                types.insert(gore.type);
            }
        }
        return types;
    }
};

TEST_F(HitEffectTest, AWoundBleedsInProportionAndADeathLeavesPieces) {
    NPC& zombie = Spawn(NPCID::Zombie, 5);
    zombie.lifeMax = 200;
    zombie.HitEffect(1, 0);
    EXPECT_EQ(Dust::activeDustCount, 0);
    zombie.HitEffect(1, 5);
    EXPECT_EQ(Dust::activeDustCount, 3);
    EXPECT_TRUE(Gores().empty());

    Kill(zombie);
    EXPECT_EQ(Dust::activeDustCount, 53);
    EXPECT_EQ(Gores(), (std::multiset{3, 4, 4, 5, 5}));
}

TEST_F(HitEffectTest, AResidentInAnotherHatLeavesNoOrdinaryHead) {
    NPC& merchant = Spawn(NPCID::Merchant, 5);
    merchant.altTexture = 1;
    Kill(merchant);
    EXPECT_EQ(Gores(), (std::multiset{31, 31, 32, 32}));
}

TEST_F(HitEffectTest, SnailsCrackAtAnyTouchAndPetsVanishInSmoke) {
    Spawn(NPCID::Snail, 5).HitEffect(1, 1);
    EXPECT_EQ(Gores(), (std::multiset{547, 548}));
    Kill(Spawn(NPCID::TownCat, 5));
    EXPECT_EQ(Gores().size(), 6u);
}

TEST_F(HitEffectTest, AMotherSlimeSplitsOnlyOnTheHost) {
    NPC& mother = Spawn(NPCID::MotherSlime, 5);
    Main::netMode = Main::kClientOnly;
    Kill(mother);
    EXPECT_EQ(NPC::CountNPCS(NPCID::BlueSlime), 0);

    Main::netMode = Main::kSinglePlayer;
    Kill(mother);
    EXPECT_GE(NPC::CountNPCS(NPCID::BlueSlime), 2);
    EXPECT_EQ(Main::npc[1].netID, NPCID::BabySlime);
    EXPECT_LT(Main::npc[1].Distance(mother.Center()), 40);
}

TEST_F(HitEffectTest, ABigStardustCellDividesIntoFewerTheMoreThereAre) {
    Kill(Spawn(NPCID::StardustCellBig, 5));
    EXPECT_EQ(NPC::CountNPCS(NPCID::StardustCellSmall), 4);
    Kill(Spawn(NPCID::StardustCellBig, 5));
    EXPECT_EQ(NPC::CountNPCS(NPCID::StardustCellSmall), 7);
}

TEST_F(HitEffectTest, DaybreakSpreadsToNearbyEnemiesOnly) {
    NPC& victim = Spawn(NPCID::Zombie, 5);
    const NPC& near = Spawn(NPCID::Zombie, 8);
    const NPC& far = Spawn(NPCID::Zombie, 15);
    const NPC& bunny = Spawn(NPCID::Bunny, 6);
    victim.daybreak = true;
    Kill(victim);
    EXPECT_NE(near.FindBuffIndex(BuffID::Daybreak), -1);
    EXPECT_EQ(far.FindBuffIndex(BuffID::Daybreak), -1);
    EXPECT_EQ(bunny.FindBuffIndex(BuffID::Daybreak), -1);
}

TEST_F(HitEffectTest, AnExpertLavaSlimeLeavesLava) {
    Main::SetGameMode(GameModeID::Expert);
    Kill(Spawn(NPCID::LavaSlime, 5));
    const Tile puddle = Main::tile(kHeroColumn + 5, kFloorRow - 1);
    EXPECT_TRUE(puddle.lava());
    EXPECT_GE(puddle.liquid(), 50);
}

} // namespace

} // namespace sod
