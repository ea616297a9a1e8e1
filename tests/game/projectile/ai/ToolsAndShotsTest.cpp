#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/items/chests/ChestPool.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

class ToolsAndShotsTest : public ShootingRange {
protected:
    /// Runs until it is gone, and gives the ticks it took, or -1.
    static int TicksUntilGone(const Projectile& shot, int limit = 20000) {
        const int type = shot.type;
        for (int tick = 1; tick <= limit; tick++) {
            Tick();
            if (!shot.active || shot.type != type) {
                return tick;
            }
        }
        return -1;
    }
};

TEST_F(ToolsAndShotsTest, ACoilUnrollsTenTilesOfRopeThroughOnePlatform) {
    Fill(-1, -3, 3, 1);
    Cell(1, 4).active(true);
    Cell(1, 4).type(TileID::Platforms);
    Projectile& coil = Fire(ProjectileID::RopeCoil, At(24, 40), {0, -6});
    EXPECT_GT(TicksUntilGone(coil), 0);
    int length = 0;
    for (int y = -2; y < 20; y++) {
        length += Cell(1, y).active() && Cell(1, y).type() == TileID::Rope;
    }
    EXPECT_EQ(length, 10);
    EXPECT_EQ(Cell(1, 4).type(), TileID::Platforms);
}

TEST_F(ToolsAndShotsTest, ACoilThatLandsOnAPlatformOnTheGroundHangsIntoTheCaveBelow) {
    Fill(-1, 4, 3, 1, TileID::Platforms);
    Fill(-1, 5, 3, 4);
    EXPECT_GT(TicksUntilGone(Fire(ProjectileID::RopeCoil, At(24, 20), {0, 6})), 0);
    EXPECT_EQ(Cell(1, 8).type(), TileID::Stone);
    EXPECT_EQ(Cell(1, 9).type(), TileID::Rope);
}

TEST_F(ToolsAndShotsTest, ASprayTurnsTheGroundBelowItAndNothingElse) {
    Fill(-5, 3, 60, 2, TileID::Grass);
    Projectile& spray = Fire(ProjectileID::HallowSpray, At(0, 32), {6, 0});
    EXPECT_GT(TicksUntilGone(spray, 60), 0);
    EXPECT_EQ(Cell(10, 3).type(), TileID::HallowedGrass);
    EXPECT_EQ(Cell(-5, 3).type(), TileID::Grass);
}

TEST_F(ToolsAndShotsTest, IceAppearsWhereItWasAimedOrBesideABlockAndMelts) {
    Fill(3, 8, 5, 1);
    for (const int aimedAt : {4, 8}) {
        Projectile& bolt = Fire(ProjectileID::IceBlock, At(88, 8), {0, 10});
        bolt.ai[0] = kX + 5;
        bolt.ai[1] = ToFloat(kY + aimedAt);
        Tick(20);
        const Tile ice = Cell(5, Min(aimedAt, 7));
        EXPECT_EQ(ice.type(), TileID::MagicalIceBlock) << aimedAt;
        EXPECT_GT(TicksUntilGone(bolt), 870);
        EXPECT_FALSE(ice.active());
    }
}

TEST_F(ToolsAndShotsTest, ABoulderRollsAwayFromTheWallThatStoppedIt) {
    Fill(-20, 4, 60, 2);
    Fill(-5, 0, 1, 4);
    Projectile& boulder = Fire(ProjectileID::Boulder, At(-40, 40));
    Tick(120);
    EXPECT_GT(boulder.velocity.X, 3);
    EXPECT_GT(boulder.Center().X, At(40, 0).X);
}

TEST_F(ToolsAndShotsTest, StickingShotsRideOnTheirVictimAndEndWithIt) {
    for (const int type : {ProjectileID::BoneJavelin, ProjectileID::Daybreak, ProjectileID::NailFriendly}) {
        NPC& victim = Dummy(At(120, 0));
        Projectile& shot = Fire(type, At(0, 0), {10, 0});
        Tick(30);
        ASSERT_NE(shot.ai[0], 0) << type;
        victim.position.Y -= 100;
        Tick(2);
        EXPECT_LT(shot.Distance(victim.Center()), 60) << type;
        victim.active = false;
        EXPECT_GT(TicksUntilGone(shot, 700), 0) << type;
    }
}

TEST_F(ToolsAndShotsTest, StarsFallThroughWhatIsAboveTheirTarget) {
    Fill(-3, 5, 7, 1);
    Fill(-3, 20, 7, 1);
    Projectile& star = Fire(ProjectileID::Starfury, At(8, 0), {0, 12});
    star.ai[1] = At(0, 160).Y;
    EXPECT_GT(TicksUntilGone(star, 100), 20);
    EXPECT_GT(star.Center().Y, At(0, 18 * 16).Y);
}

TEST_F(ToolsAndShotsTest, TheLastGasTrapOfAStackTurnsIntoItsRemains) {
    Main::chest[0] = std::make_unique<Chest>();
    Chest& chest = *Main::chest[0];
    chest.x = kX;
    chest.y = kY;
    chest.item[2].SetDefaults(ItemID::GasTrap);
    chest.item[2].stack = 2;

    EXPECT_TRUE(Projectile::GasTrapCheck(kX, kY, owner));
    EXPECT_EQ(chest.item[0].type, ItemID::UsedGasTrap);
    EXPECT_EQ(chest.item[0].stack, 1);
    EXPECT_EQ(chest.item[2].stack, 1);

    chest.item[0].TurnToAir();
    EXPECT_TRUE(Projectile::GasTrapCheck(kX, kY, owner));
    EXPECT_EQ(chest.item[2].type, ItemID::UsedGasTrap);
    EXPECT_EQ(chest.item[2].stack, 1);
    EXPECT_FALSE(Projectile::GasTrapCheck(kX, kY, owner));
    EXPECT_EQ(CountOf(ProjectileID::GasTrap), 2);
}

TEST_F(ToolsAndShotsTest, ACoinPortalPoursFiveToFifteenCoinsAndCloses) {
    EXPECT_EQ(TicksUntilGone(Fire(ProjectileID::CoinPortal, At(0, 0))), 240);
    const int coins = CountDropped(ItemID::GoldCoin);
    EXPECT_TRUE(coins == 5 || coins == 10 || coins == 15) << coins;
}

TEST_F(ToolsAndShotsTest, OnlyTheNewestPiggyBankStays) {
    Projectile& older = Fire(ProjectileID::FlyingPiggyBank, At(0, 0), {3, 0});
    Tick(10);
    Projectile& newer = Fire(ProjectileID::FlyingPiggyBank, At(100, 0), {3, 0});
    Tick(100);
    EXPECT_FALSE(older.active);
    EXPECT_TRUE(newer.active);
    EXPECT_LT(newer.velocity.Length(), 0.5f);
}

} // namespace
} // namespace sod
