#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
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

TEST_F(WildlifeTest, ATortoiseTurnsOnlyAtWalls) {
    NPC& tortoise = Spawn(NPCID::GiantTortoise, 30);
    Run(30);
    const int way = tortoise.direction;
    // As a message from the host may do.
    tortoise.velocity.X = 0;
    Run(5);
    EXPECT_EQ(tortoise.direction, way);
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

TEST_F(WildlifeTest, ASnailIsNoLargerThanSnailsGetWhateverAServerSays) {
    NPC& snail = Spawn(NPCID::Snail, 10);
    snail.ai[3] = 1e30f;
    Run(1);
    EXPECT_LT(snail.width, 32);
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

TEST_F(WildlifeTest, ABalloonRisesTowardAPlayerHighAbove) {
    hero.SetBottom(Feet(60, 30));
    const NPC& balloon = Spawn(NPCID::BoundTownSlimePurple, 10, 5);
    EXPECT_TRUE(RunUntil(300, [&] { return balloon.Bottom().Y < Feet(0, 20).Y; }));
}

TEST_F(WildlifeTest, ASlimeWhoseBalloonPopsJustAboveTheGroundLandsOnIt) {
    NPC& balloon = Spawn(NPCID::WindyBalloon, 10);
    Run(2);
    const NPC* slime = balloon.AI_113_WindyBalloon_GetSlaveNPC();
    ASSERT_NE(slime, nullptr);
    ASSERT_GT(slime->Top().Y, Feet(0, 0).Y);
    balloon.StrikeNPC(1000, 0, 1);
    Run(30);
    EXPECT_EQ(slime->Bottom().Y, Feet(0, 0).Y);
}

TEST_F(WildlifeTest, ASlimeIsFreedFromABalloonBesideThePlayerAboveTheGround) {
    NPC& slime = Spawn(NPCID::BoundTownSlimePurple, 10, 1);
    slime.StrikeNPC(1000, 0, 1);
    EXPECT_EQ(slime.type, NPCID::TownSlimePurple);
    Run(60);
    EXPECT_EQ(slime.Bottom().Y, Feet(0, 0).Y);
}

using HunterTest = HuntingGround;

/// Each of these is set down 14 tiles away, in the open.
TEST_F(HunterTest, EachKindFindsAPlayerWhoStandsStill) {
    constexpr int kHunters[] = {
        NPCID::FireImp,
        NPCID::GoblinSorcerer,
        NPCID::DarkCaster,
        NPCID::Tim,
        NPCID::RuneWizard,
        NPCID::RaggedCaster,
        NPCID::Necromancer,
        NPCID::DiabolistRed,
        NPCID::DesertDjinn,
        NPCID::CursedSkull,
        NPCID::GiantCursedSkull,
        NPCID::Vulture,
        NPCID::Raven,
        NPCID::Pixie,
        NPCID::Wraith,
        NPCID::Gastropod,
        NPCID::IceElemental,
        NPCID::FloatyGross,
        NPCID::IchorSticker,
        NPCID::Ghost,
        NPCID::Drippler,
        NPCID::CursedHammer,
        NPCID::EnchantedSword,
        NPCID::CrimsonAxe,
        NPCID::Unicorn,
        NPCID::Wolf,
        NPCID::StardustSpiderSmall,
        NPCID::NebulaBeast,
        NPCID::GiantTortoise,
        NPCID::GiantShelly,
        NPCID::SolarSroller,
        NPCID::Herpling,
        NPCID::Derpling,
        NPCID::FlyingFish,
        NPCID::EyeballFlyingFish,
        NPCID::FlyingAntlion,
        NPCID::AngryNimbus,
        NPCID::DungeonSpirit,
        NPCID::StardustCellBig,
        NPCID::NebulaHeadcrab,
        NPCID::DeadlySphere,
        NPCID::GraniteFlyer,
        NPCID::ShadowFlameApparition,
        NPCID::AncientCultistSquidhead,
    };
    for (const int type : kHunters) {
        NPC& hunter = Spawn(type, 14, 1);
        const auto hasStruck = [&] {
            const bool hasCast = NPC::AnyNPCs(NPCID::BurningSphere) || NPC::AnyNPCs(NPCID::ChaosBall) ||
                                 NPC::AnyNPCs(NPCID::WaterSphere) || NPC::AnyNPCs(NPCID::ChaosBallTim);
            return Touches(hunter) || hasCast ||
                   std::ranges::any_of(Main::projectile, [](const Projectile& shot) { return shot.active; });
        };
        EXPECT_TRUE(RunUntil(1500, hasStruck))
            << type << " at " << hunter.position.X - hero.position.X << ", " << hunter.position.Y - hero.position.Y;
        for (int slot = 0; slot < Main::maxNPCs; ++slot) {
            Main::npc[slot].active = false;
        }
        for (Projectile& shot : Main::projectile) {
            shot.active = false;
        }
    }
}

TEST_F(HunterTest, ACasterTeleportsNearItsTarget) {
    NPC& caster = Spawn(NPCID::FireImp, 60);
    const float x = caster.position.X;
    ASSERT_TRUE(RunUntil(400, [&] { return caster.position.X != x; }));
    EXPECT_LE(Abs(caster.Center().X - hero.Center().X), 21 * 16);
    EXPECT_TRUE(RunUntil(120, [] { return NPC::AnyNPCs(NPCID::BurningSphere); }));
}

TEST_F(HunterTest, AVinePlantStaysWithinReachAndDiesWithItsRoot) {
    const Point root{kHeroColumn + 30, kFloorRow - 1};
    Pillar(30, 1);
    NPC& plant = Spawn(NPCID::ManEater, 30, 3);
    plant.ai[0] = ToFloat(root.X);
    plant.ai[1] = ToFloat(root.Y);
    Run(290);
    EXPECT_LT(plant.Center().X, root.X * 16 - 150);
    EXPECT_NEAR(plant.Center().Distance(root.ToWorldCoordinates()), 250, 40);
    Main::tile(root.X, root.Y).active(false);
    Run(1);
    EXPECT_FALSE(plant.active);
}

TEST_F(HunterTest, AMimicWakesWhenSomeoneComesNear) {
    NPC& mimic = Spawn(NPCID::Mimic, 20);
    Run(200);
    EXPECT_EQ(mimic.velocity.X, 0);
    hero.SetBottom(Feet(16, 0));
    EXPECT_TRUE(RunUntil(120, [&] { return Touches(mimic); }));
}

TEST_F(HunterTest, ALoneKeyInAChestCallsAGreatMimic) {
    Main::hardMode = true;
    const Point corner{kHeroColumn + 5, kFloorRow - 2};
    for (int i = 0; i < 4; ++i) {
        const Tile tile = Main::tile(corner.X + i % 2, corner.Y + i / 2);
        tile.active(true);
        tile.type(TileID::Containers);
        tile.frameX(ToShort(i % 2 * 18));
        tile.frameY(ToShort(i / 2 * 18));
    }
    const int index = Chest::CreateChest(corner.X, corner.Y);
    Chest& chest = *Main::chest[index];
    chest.item[3].SetDefaults(ItemID::LightKey);
    chest.item[4].SetDefaults(ItemID::Gel);
    NPC::BigMimicSummonCheck(corner.X, corner.Y, hero);
    EXPECT_FALSE(NPC::AnyNPCs(NPCID::BigMimicHallow));

    chest.item[4] = Item();
    NPC::BigMimicSummonCheck(corner.X, corner.Y, hero);
    EXPECT_TRUE(NPC::AnyNPCs(NPCID::BigMimicHallow));
    EXPECT_EQ(Main::chest[index], nullptr);
    EXPECT_FALSE(Main::tile(corner.X, corner.Y).active());
}

} // namespace
} // namespace sod
