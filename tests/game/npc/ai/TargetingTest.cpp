#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/state/FrameState.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/Weather.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

class TargetingTest : public HuntingGround {
protected:
    TargetingTest() {
        Main::maxActivePlayers = 2;
        rival.active = true;
        rival.SetBottom(Feet(40, 0));
    }

    Player& rival = Main::player[1];
    NPC& zombie = Spawn(NPCID::Zombie, 10);
};

TEST_F(TargetingTest, PicksTheLivingPlayerWhoSeemsNearest) {
    zombie.TargetClosest();
    EXPECT_EQ(zombie.target, 0);
    EXPECT_EQ(zombie.direction, -1);

    rival.aggro = 400;
    zombie.TargetClosest();
    EXPECT_EQ(zombie.target, 1);
    EXPECT_EQ(zombie.direction, 1);
    EXPECT_EQ(zombie.targetRect, rival.Hitbox());

    rival.dead = true;
    EXPECT_FALSE(zombie.HasValidTarget());
    zombie.confused = true;
    zombie.TargetClosest();
    EXPECT_EQ(zombie.target, 0);
    EXPECT_EQ(zombie.direction, 1);
}

TEST_F(TargetingTest, OnlyABossTurnsToASneakingPlayer) {
    hero.aggro = -10;
    zombie.oldTarget = 0;
    zombie.direction = 1;
    zombie.TargetClosest();
    EXPECT_EQ(zombie.direction, 1);

    zombie.boss = true;
    zombie.TargetClosest();
    EXPECT_EQ(zombie.direction, -1);
}

TEST_F(TargetingTest, ATankPetInSightDrawsTheCreatureOff) {
    Projectile& pet = Main::projectile[3];
    pet.SetSize({20, 20});
    pet.SetBottom(Feet(20, 0));
    hero.tankPet = 3;
    zombie.TargetClosest(false);
    EXPECT_EQ(zombie.target, 0);
    EXPECT_EQ(zombie.targetRect, pet.Hitbox());
    EXPECT_EQ(NPCUtils::SearchForTarget(zombie).NearestTargetType, NPCUtils::TargetType::TankPet);

    Pillar(15, 8);
    zombie.TargetClosest(false);
    EXPECT_EQ(zombie.targetRect, hero.Hitbox());
}

TEST_F(TargetingTest, FilteredSearchesFindCreaturesAndMindTheWind) {
    NPC& bee = Spawn(NPCID::Bee, 14);
    Spawn(NPCID::BeeSmall, 15);
    NPCUtils::TargetClosestNonBees(bee);
    EXPECT_EQ(bee.target, zombie.WhoAmIToTargettingIndex());
    EXPECT_EQ(bee.GetTargetData().Type, NPCTargetType::NPC);

    zombie.target = bee.WhoAmIToTargettingIndex();
    EXPECT_TRUE(zombie.GetTargetData().Invalid());
    NPCUtils::TargetClosestDownwindFromNPC(zombie, 600);
    EXPECT_FALSE(zombie.HasPlayerTarget());
    Main::windSpeedCurrent = 0.5f;
    NPCUtils::TargetClosestDownwindFromNPC(zombie, 600);
    EXPECT_EQ(zombie.target, 1);
}

TEST_F(TargetingTest, TeleportSpotsAreOnTheFloorAndClearOfPlayers) {
    Vector2 spot;
    for (int search = 0; search < 20; ++search) {
        ASSERT_TRUE(zombie.AI_AttemptToFindTeleportSpot(spot, kHeroColumn, kFloorRow - 1));
        EXPECT_EQ(spot.Y, kFloorRow);
        EXPECT_GT(Abs(spot.X - kHeroColumn), 5);
    }
    EXPECT_FALSE(zombie.AI_AttemptToFindTeleportSpot(spot, kHeroColumn + 140, kFloorRow - 1));
    EXPECT_FALSE(Spawn(NPCID::DarkCaster, 10).AI_AttemptToFindTeleportSpot(spot, kHeroColumn, kFloorRow - 1));
}

} // namespace

} // namespace sod
