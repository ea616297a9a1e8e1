#include "content/ids/GameStateIDs.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "game/entities/Gore.h"
#include "game/entities/GorePool.h"
#include "game/entities/NPC.h"
#include "game/state/WorldTime.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

class BossesTest : public HuntingGround {
protected:
    static int Gores(int type) {
        return ToInt(
            std::ranges::count_if(Main::gore, [type](const Gore& gore) { return gore.active && gore.type == type; }));
    }

    /// How often in so many ticks the creature shoots off at `speed` or more.
    static int CountRushes(const NPC& npc, float speed, int ticks) {
        int rushes = 0;
        for (int tick = 0; tick < ticks; ++tick) {
            const Vector2 before = npc.velocity;
            Run(1);
            rushes += npc.velocity.Length() >= speed && npc.velocity.Distance(before) > 1;
        }
        return rushes;
    }
};

TEST_F(BossesTest, TheEyeHoversCallsServantsAndChargesThreeTimes) {
    NPC& eye = Spawn(NPCID::VazarUdivora, 10, 15);
    Run(599);
    EXPECT_LT(eye.Bottom().Y, hero.position.Y);
    EXPECT_GE(NPC::CountNPCS(NPCID::ServantofVivivur), 3);
    EXPECT_EQ(CountRushes(eye, 5.9f, 900), 3);
}

TEST_F(BossesTest, TheWoundedEyeBurstsOpenAndLosesItsArmour) {
    NPC& eye = Spawn(NPCID::VazarUdivora, 10, 15);
    eye.life = eye.lifeMax / 2 - 1;
    EXPECT_EQ(RunUntil(300, [] { return Gores(8) == 2; }), 101);
    EXPECT_GT(eye.defense, 0);
    EXPECT_EQ(RunUntil(300, [&] { return eye.defense == 0; }), 101);
    EXPECT_EQ(eye.damage, 23);
    EXPECT_EQ(CountRushes(eye, 6.7f, 700), 3);
}

TEST_F(BossesTest, TheDyingExpertEyeDashesWithoutPause) {
    Main::SetGameMode(GameModeID::Expert);
    NPC& eye = Spawn(NPCID::VazarUdivora, 10, 15);
    eye.life = eye.lifeMax / 50;
    Run(210);
    EXPECT_EQ(eye.defense, -30);
    EXPECT_GE(CountRushes(eye, 17, 400), 10);
}

TEST_F(BossesTest, TheEyeFleesTheDay) {
    NPC& eye = Spawn(NPCID::VazarUdivora, 10, 15);
    Main::dayTime = true;
    EXPECT_TRUE(RunUntil(600, [&] { return !eye.active; }));
}

TEST_F(BossesTest, TheKingShrinksAndShedsSlimesAsItIsHurt) {
    NPC& king = Spawn(NPCID::KingSlime, 20);
    Run(2);
    const int fullWidth = king.width;
    king.life /= 2;
    Run(5);
    EXPECT_LT(king.width, fullWidth);
    EXPECT_GE(NPC::CountNPCS(NPCID::BlueSlime), 1);
    EXPECT_LE(NPC::CountNPCS(NPCID::BlueSlime), 3);
}

TEST_F(BossesTest, TheKingTeleportsPastAWall) {
    Pillar(20, 70);
    NPC& king = Spawn(NPCID::KingSlime, 35);
    EXPECT_GE(RunUntil(900, [&] { return king.Center().X < Feet(15, 0).X; }), 360);
    EXPECT_EQ(Gores(GoreID::KingSlimeCrown), 1);
    EXPECT_TRUE(king.dontTakeDamage);
    Run(1);
    EXPECT_FALSE(king.dontTakeDamage);
}

} // namespace

} // namespace sod
