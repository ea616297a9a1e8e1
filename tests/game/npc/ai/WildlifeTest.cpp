#include "game/npc/NPC.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

/// Fish, birds and the small life.
class WildlifeTest : public HuntingGround {
protected:
    /// Fills a basin from the floor up with water.
    static void Pool(int right, int width, int depth) {
        Pillar(right - 1, depth + 2);
        Pillar(right + width, depth + 2);
        for (int x = kHeroColumn + right; x < kHeroColumn + right + width; ++x) {
            for (int y = kFloorRow - depth; y < kFloorRow; ++y) {
                Main::tile(x, y).liquid(255);
            }
        }
    }
};

TEST_F(WildlifeTest, ABirdTakesOffBeforeAPlayerReachesIt) {
    Main::dayTime = true;
    NPC& bird = Spawn(NPCID::Bird, 20);
    Run(60);
    EXPECT_EQ(bird.velocity.Y, 0);
    hero.SetBottom(Feet(15, 0));
    Run(60);
    EXPECT_LT(bird.position.Y, Feet(0, 2).Y);
}

TEST_F(WildlifeTest, APiranhaHuntsOnlySwimmers) {
    Pool(5, 30, 12);
    NPC& piranha = Spawn(NPCID::Piranha, 30, 5);
    Run(200);
    EXPECT_FALSE(Touches(piranha));
    hero.SetBottom(Feet(10, 4));
    hero.wet = true;
    EXPECT_TRUE(RunUntil(600, [&] { return Touches(piranha); }));
}

TEST_F(WildlifeTest, ASnailCrawlsOverABlockInItsWay) {
    Pillar(12, 2);
    NPC& snail = Spawn(NPCID::GlowingSnail, 10);
    Run(1);
    snail.direction = 1;
    float highest = 0;
    EXPECT_TRUE(RunUntil(1000, [&] {
        highest = Max(highest, Feet(0, 0).Y - snail.Bottom().Y);
        return snail.Center().X > Feet(13, 0).X;
    }));
    EXPECT_GT(highest, 31);
}

TEST_F(WildlifeTest, ABalloonCarriesASlimeThatHangsBelowIt) {
    NPC& balloon = Spawn(NPCID::WindyBalloon, 10, 10);
    Run(30);
    NPC* slime = balloon.AI_113_WindyBalloon_GetSlaveNPC();
    ASSERT_NE(slime, nullptr);
    EXPECT_NEAR(slime->Center().X, balloon.Center().X, 3);
    EXPECT_GT(slime->Center().Y, balloon.Bottom().Y);
    slime->active = false;
    EXPECT_TRUE(RunUntil(600, [&] { return balloon.position.Y < Feet(0, 60).Y; }));
}

} // namespace
} // namespace sod
