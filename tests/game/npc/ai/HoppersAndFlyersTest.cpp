#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPC.h"
#include "game/state/WorldTime.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

using SlimeTest = HuntingGround;
using FlyerTest = HuntingGround;

TEST_F(SlimeTest, HopsToThePlayerWithEveryThirdJumpHigh) {
    NPC& slime = Spawn(NPCID::BlueSlime, 40);
    std::vector<bool> high;
    for (int jump = 0; jump < 6; ++jump) {
        ASSERT_TRUE(RunUntil(300, [&] { return slime.velocity.Y < -5; }));
        high.push_back(slime.velocity.Y < -7);
        ASSERT_TRUE(RunUntil(300, [&] { return slime.collideY && slime.velocity.Y == 0; }));
    }
    EXPECT_EQ(high, (std::vector{false, false, true, false, false, true}));
    EXPECT_LT(slime.Distance(hero.Center()), 300);
}

TEST_F(SlimeTest, ACalmSlimeWaitsTwiceAsLong) {
    NPC& agitated = Spawn(NPCID::BlueSlime, 30);
    EXPECT_EQ(RunUntil(200, [&] { return agitated.velocity.Y < 0; }), 50);
    Main::dayTime = true;
    NPC& calm = Spawn(NPCID::BlueSlime, -30);
    EXPECT_EQ(RunUntil(200, [&] { return calm.velocity.Y < 0; }), 100);
}

TEST_F(SlimeTest, BacksAwayFromAWallThatItCannotClear) {
    Pillar(5, 20);
    NPC& slime = Spawn(NPCID::BlueSlime, 8);
    Run(10);
    ASSERT_EQ(slime.direction, -1);
    EXPECT_TRUE(RunUntil(1000, [&] { return slime.Center().X > Feet(10, 0).X; }));
}

TEST_F(SlimeTest, DoesNotCreepIntoAWallThatItsSideIsIn) {
    Pillar(9, 20);
    NPC& slime = Spawn(NPCID::BlueSlime, 8);
    const float x = slime.position.X;
    ASSERT_GT(slime.Right().X, Feet(9, 0).X - 8);
    Run(45);
    EXPECT_EQ(slime.position.X, x);
}

TEST_F(SlimeTest, ASpikedSlimeHoldsItsGroundAndShoots) {
    NPC& slime = Spawn(NPCID::SpikedIceSlime, 6);
    const float x = slime.position.X;
    Run(140);
    EXPECT_EQ(Shots(ProjectileID::IceSpike), 3);
    EXPECT_EQ(slime.position.X, x);

    Main::SetGameMode(GameModeID::Expert);
    Run(20);
    EXPECT_EQ(Shots(ProjectileID::IceSpike), 3 + 5);
}

TEST_F(FlyerTest, AnEyeHuntsByNightAndLeavesAtDawn) {
    NPC& eye = Spawn(NPCID::DemonEye, 30, 15);
    EXPECT_TRUE(RunUntil(1500, [&] { return Touches(eye); }));
    Main::dayTime = true;
    EXPECT_TRUE(RunUntil(1500, [&] { return !eye.active; }));
    EXPECT_LT(eye.position.Y, hero.position.Y - 100);
}

TEST_F(FlyerTest, APigronPassesThroughAWallAfterFiveSeconds) {
    Pillar(10, 60);
    NPC& pigron = Spawn(NPCID::PigronHallow, 20, 2);
    EXPECT_EQ(RunUntil(400, [&] { return pigron.noTileCollide; }), 300);
    EXPECT_TRUE(RunUntil(400, [&] { return !pigron.noTileCollide; }));
    EXPECT_LT(pigron.Right().X, Feet(10, 0).X);
}

TEST_F(FlyerTest, BatsCloseInAndHarpiesFireVolleysOfThree) {
    NPC& bat = Spawn(NPCID::CaveBat, -25, 10);
    Spawn(NPCID::Harpy, 20, 12);
    bool bitten = false;
    RunUntil(390, [&] {
        bitten |= Touches(bat);
        return false;
    });
    EXPECT_EQ(Shots(ProjectileID::HarpyFeather), 3);
    EXPECT_TRUE(bitten || RunUntil(1000, [&] { return Touches(bat); }));
}

} // namespace

} // namespace sod
