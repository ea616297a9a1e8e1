#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/WorldModes.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

class WormsTest : public HuntingGround {
protected:
    WormsTest() {
        // Ground to dig in, deep enough for the longest worm.
        SmallWorld::Fill(20, kFloorRow + 3, 360, 40, TileID::Stone);
    }

    /// The chain behind a head, from the neck to the tail, as the links have it.
    static List<int> ChainBehind(const NPC& head) {
        List<int> types;
        for (int slot = ToInt(head.ai[0]); slot > 0 && slot < Main::maxNPCs; slot = ToInt(Main::npc[slot].ai[0])) {
            types.Add(Main::npc[slot].type);
        }
        return types;
    }

    static int Count(int type) { return NPC::CountNPCS(type); }
};

TEST_F(WormsTest, EachHeadGrowsItsChain) {
    struct Case {
        int head;
        int fewest;
        int most;
        int tail;
    };
    for (const Case& kind : {
             Case{NPCID::GiantWormHead, 5, 7, NPCID::GiantWormTail},
             Case{NPCID::DevourerHead, 9, 13, NPCID::DevourerTail},
             Case{NPCID::EaterofWorldsHead, 66, 66, NPCID::EaterofWorldsTail},
             Case{NPCID::WyvernHead, 14, 14, NPCID::WyvernTail},
             Case{NPCID::CultistDragonHead, 30, 30, NPCID::CultistDragonTail},
             Case{NPCID::TombCrawlerHead, 6, 9, NPCID::TombCrawlerTail},
             Case{NPCID::TheDestroyer, 81, 81, NPCID::TheDestroyerTail},
         }) {
        Main::npc.Reset();
        NPC& head = Spawn(kind.head, 30, -10);
        Run(2);
        const List<int> chain = ChainBehind(head);
        EXPECT_GE(chain.Count(), kind.fewest) << kind.head;
        EXPECT_LE(chain.Count(), kind.most) << kind.head;
        ASSERT_GT(chain.Count(), 0) << kind.head;
        EXPECT_EQ(chain.Last(), kind.tail);
    }
}

TEST_F(WormsTest, SegmentsKeepTheirDistanceWhileTheHeadDigsAfterThePlayer) {
    NPC& head = Spawn(NPCID::SeekerHead, 25, -10);
    const float before = head.Distance(hero.Center());
    Run(200);
    EXPECT_LT(head.Distance(hero.Center()), before);
    for (const NPC& segment : ActiveNPCs()) {
        if (segment.type != NPCID::SeekerHead) {
            EXPECT_NEAR(segment.Distance(Main::npc[ToInt(segment.ai[1])].Center()), segment.width, 2);
        }
    }
}

TEST_F(WormsTest, AWormCutInTwoIsTwoWorms) {
    NPC& head = Spawn(NPCID::EaterofWorldsHead, 25, -10);
    Run(2);
    NPC& cut = Main::npc[ToInt(Main::npc[ToInt(head.ai[0])].ai[0])];
    NPC& behind = Main::npc[ToInt(cut.ai[0])];
    behind.life = behind.lifeMax / 3;
    cut.StrikeNPCNoInteraction(9999, 0, 0);
    Run(2);
    EXPECT_EQ(Count(NPCID::EaterofWorldsHead), 2);
    EXPECT_EQ(Count(NPCID::EaterofWorldsTail), 2);
    EXPECT_EQ(behind.type, NPCID::EaterofWorldsHead);
    EXPECT_NEAR(behind.GetLifePercent(), 1 / 3.0f, 0.05f);

    // Even a piece on its last legs lives on.
    NPC& next = Main::npc[ToInt(behind.ai[0])];
    next.life = 1;
    behind.StrikeNPCNoInteraction(9999, 0, 0);
    Run(2);
    EXPECT_TRUE(next.active);
    EXPECT_EQ(next.type, NPCID::EaterofWorldsHead);
}

TEST_F(WormsTest, AWormWithoutRoomForItsChainFallsApart) {
    for (int slot = 0; slot < Main::maxNPCs - 3; ++slot) {
        Main::npc.Replace(slot).SetDefaults(NPCID::Bunny);
        Main::npc[slot].whoAmI = slot;
    }
    Spawn(NPCID::GiantWormHead, 25, -10);
    for (int tick = 0; tick < 10; ++tick) {
        for (int slot = Main::maxNPCs - 3; slot < Main::maxNPCs; ++slot) {
            Main::npc[slot].UpdateNPC(slot);
        }
    }
    EXPECT_EQ(Count(NPCID::GiantWormHead) + Count(NPCID::GiantWormBody) + Count(NPCID::GiantWormTail), 0);
}

TEST_F(WormsTest, SerpentsAppearFromTheHeadAndLoopAboutTheirPrey) {
    NPC& dragon = Spawn(NPCID::CultistDragonHead, 25, 20);
    Run(4);
    const NPC& neck = Main::npc[ToInt(dragon.ai[0])];
    EXPECT_LT(dragon.alpha, neck.alpha);
    EXPECT_TRUE(neck.dontTakeDamage);
    EXPECT_TRUE(RunUntil(200, [] { return Main::npc[NPC::FindFirstNPC(NPCID::CultistDragonTail)].alpha == 0; }));
    EXPECT_TRUE(RunUntil(600, [&] { return Touches(dragon); }));
    EXPECT_TRUE(RunUntil(600, [&] { return dragon.Distance(hero.Center()) > 300; }));
    EXPECT_TRUE(RunUntil(900, [&] { return Touches(dragon); }));
}

TEST_F(WormsTest, ATruffleWormDigsAwayFromThePlayer) {
    const NPC& worm = Spawn(NPCID::TruffleWormDigger, 10, -10);
    const float before = worm.Distance(hero.Center());
    Run(100);
    EXPECT_GT(worm.Distance(hero.Center()), before + 100);
}

TEST_F(WormsTest, TheMechanicalWormSinksAwayByDay) {
    Spawn(NPCID::TheDestroyer, 25, -10);
    Run(5);
    Main::dayTime = true;
    EXPECT_TRUE(RunUntil(900, [] { return Count(NPCID::TheDestroyerBody) == 0; }));
}

TEST_F(WormsTest, ABossTurnsToWhoeverIsLeftWhenItsPreyLeaves) {
    constexpr int kFriend = 1;
    Main::maxActivePlayers = 2;
    for (const int boss : {NPCID::EaterofWorldsHead, NPCID::TheDestroyer}) {
        Player& prey = Main::player.Replace(kFriend);
        prey.active = true;
        prey.SetBottom(Feet(60, 0));
        NPC& head = Spawn(boss, 60, -10);
        Run(2);
        EXPECT_EQ(head.target, kFriend);

        Main::player.Replace(kFriend);
        Player::Hooks::PlayerDisconnect(kFriend);
        Run(2);
        EXPECT_EQ(head.target, hero.whoAmI);
    }
}

} // namespace
} // namespace sod
