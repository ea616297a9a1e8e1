#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/PersistentUserData.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/Chest.h"
#include "game/entities/ItemPool.h"
#include "game/state/WorldProgress.h"
#include "game/world/growth/Trees.h"
#include "support/PlayerAtWork.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class MiningTest : public PlayerAtWork {
protected:
    /// Gives up at 20.
    int SwingsToClear(int dx, int dy) {
        int swings = 0;
        for (; At(dx, dy).active() && swings < 20; ++swings) {
            Click(dx, dy);
        }
        return swings;
    }
};

TEST_F(MiningTest, BlocksTakeTheirNumberOfSwingsAndAWeakPickaxeFails) {
    const struct {
        int tile;
        int power;
        int swings;
    } cases[] = {{TileID::Stone, 35, 3},       {TileID::Dirt, 35, 2},      {TileID::Grass, 100, 2},
                 {TileID::Ebonstone, 64, 20},  {TileID::Ebonstone, 65, 4}, {TileID::Chlorophyte, 199, 20},
                 {TileID::Chlorophyte, 200, 3}};
    for (const auto& [tile, power, swings] : cases) {
        Put(2, 0, tile);
        Hold(ItemID::CopperPickaxe).pick = power;
        EXPECT_EQ(SwingsToClear(2, 0), swings) << "tile " << tile << ", power " << power;
    }
}

TEST_F(MiningTest, AHeldButtonKeepsMiningAndTheBlockIsPickedUp) {
    Hold(ItemID::CopperPickaxe);
    Aim(1, 1);
    for (int tick = 0; tick < 60; ++tick) {
        Tick(true);
    }
    EXPECT_FALSE(At(1, 1).active());
    ASSERT_EQ(CountDropped(ItemID::StoneBlock), 1);

    for (int tick = 0; tick < 120; ++tick) {
        for (int slot = 0; slot < Main::maxItems; ++slot) {
            Main::item[slot].UpdateItem(slot);
        }
        player.GrabItems(player.whoAmI);
    }
    EXPECT_EQ(player.CountItem(ItemID::StoneBlock, 1000), 1);
}

TEST_F(MiningTest, ReachEndsWithTheRange) {
    Hold(ItemID::IronPickaxe);
    EXPECT_EQ(SwingsToClear(5, 1), 3);
    EXPECT_EQ(SwingsToClear(6, 1), 20);
}

TEST_F(MiningTest, AnAxeFellsAWholeTreeIntoTheWoodOfItsGround) {
    Hold(ItemID::CopperAxe);
    for (const auto& [ground, wood] :
         {std::pair{TileID::Grass, ItemID::Wood}, {TileID::SnowBlock, ItemID::BorealWood}}) {
        SmallWorld::Fill(kX + 1, kY + 1, 5, 1, ground);
        ASSERT_TRUE(WorldGen::GrowTree(kX + 3, kY + 1));
        EXPECT_LT(SwingsToClear(3, 0), 20);
        EXPECT_FALSE(At(3, -4).active());
        EXPECT_GE(CountDropped(wood), 5);
    }
    // Both trees stood on the same spot, which is shaken only once.
    EXPECT_EQ(WorldGen::numTreeShakes, 1);
    EXPECT_EQ(UserManagement::PrimaryPlayer->PersistentUserData->TotalWoodMined, 2);
}

TEST_F(MiningTest, AHammerStepsABlockThroughItsShapesOncePerPress) {
    Hold(ItemID::WoodenHammer);
    Put(2, 0, TileID::Stone);
    Tick();
    Aim(2, 0);
    for (const int blockType : {1, 2, 3, 4, 5, 0}) {
        Tick();
        Click(2, 0);
        EXPECT_EQ(At(2, 0).blockType(), blockType);
    }
}

TEST_F(MiningTest, NaturalWallsComeDownOnlyFromTheirEdge) {
    for (int dx = 1; dx <= 5; ++dx) {
        for (int dy = -4; dy <= 0; ++dy) {
            At(dx, dy).wall(WallID::DirtUnsafe);
        }
    }
    Hold(ItemID::WoodenHammer).hammer = 70;
    Click(3, -2);
    Click(1, -2);
    EXPECT_EQ(At(3, -2).wall(), WallID::DirtUnsafe);
    EXPECT_EQ(At(1, -2).wall(), WallID::None);
}

TEST_F(MiningTest, AnEnclosedPressurePadTurnsClockwise) {
    SmallWorld::Fill(kX + 2, kY - 1, 3, 2, TileID::Stone);
    Put(3, 0, TileID::ProjectilePressurePad);
    Hold(ItemID::WoodenHammer);
    Aim(3, 0);
    Tick();
    for (const int side : {2, 1, 3, 0}) {
        Click(3, 0);
        EXPECT_EQ(At(3, 0).frameX(), side * 22);
    }
}

} // namespace

} // namespace sod
