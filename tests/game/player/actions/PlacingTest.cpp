#include "game/player/actions/Placing.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/entities/Chest.h"
#include "game/entities/ItemPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/world/editing/KillTile.h"
#include "game/world/wiring/PressurePlateHelper.h"
#include "support/PlayerAtWork.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using PlacingTest = PlayerAtWork;

TEST_F(PlacingTest, ThingsGoWhereTheyAreSupportedAndCostOneEach) {
    const struct {
        int item;
        Point cell;
        bool placed;
    } cases[] = {
        {ItemID::DirtBlock, {2, 0}, true},  {ItemID::DirtBlock, {-3, -3}, false},  {ItemID::DirtBlock, {0, 0}, false},
        {ItemID::DirtBlock, {8, 0}, false}, {ItemID::WoodPlatform, {3, -1}, true}, {ItemID::Torch, {-2, 0}, true},
        {ItemID::Torch, {-2, -3}, false},   {ItemID::WorkBench, {-4, 0}, true},    {ItemID::Candle, {4, 0}, false},
        {ItemID::Candle, {-4, -1}, true},
    };
    for (const auto& [type, cell, placed] : cases) {
        const Item& item = Hold(type, 5);
        Click(cell.X, cell.Y);
        EXPECT_EQ(Holds(cell.X, cell.Y, item.createTile), placed)
            << "item " << type << " at " << cell.X << "," << cell.Y;
        EXPECT_EQ(item.stack, placed ? 4 : 5);
    }
}

TEST_F(PlacingTest, AClickPlacesAnObjectOnlyWhereItFits) {
    Put(2, -3, TileID::Stone);
    Put(-3, -3, TileID::Stone);
    At(-3, 1).slope(1);
    At(5, 1).halfBrick(true);
    const struct {
        int item;
        Point cell;
        bool fits;
    } cases[] = {
        {ItemID::WoodenDoor, {2, -1}, true},  {ItemID::WoodenDoor, {-3, -1}, false},
        {ItemID::WoodenDoor, {3, -1}, false}, {ItemID::WorkBench, {-3, 0}, false},
        {ItemID::WorkBench, {5, 0}, false},   {ItemID::WoodenChair, {5, 0}, false},
        {ItemID::WoodenChair, {-5, 0}, true}, {ItemID::Boulder, {0, 0}, false},
        {ItemID::Boulder, {4, 0}, false},
    };
    for (const auto& [type, cell, fits] : cases) {
        const Item& item = Hold(type);
        const int tile = item.createTile;
        Click(cell.X, cell.Y);
        EXPECT_EQ(Holds(cell.X, cell.Y, tile), fits) << "item " << type << " at " << cell.X << "," << cell.Y;
    }
}

TEST_F(PlacingTest, WhatIsAimedWithAStickSettlesOnTheGroundOrUnderTheCeiling) {
    SmallWorld::Fill(kX - 20, kY - 5, 40, 1, TileID::Stone);
    Put(-4, 0, TileID::WorkBenches);
    Put(5, 0, TileID::Stone);
    Put(-9, 0, TileID::AntlionLarva);
    const struct {
        int item;
        Point aim;
        Point found;
    } cases[] = {
        {ItemID::WorkBench, {2, -2}, {2, 0}},         {ItemID::WorkBench, {2, 3}, {2, 0}},
        {ItemID::GrandfatherClock, {2, -1}, {2, 0}},  {ItemID::Torch, {2, -2}, {2, 0}},
        {ItemID::CopperChandelier, {2, -1}, {2, -4}}, {ItemID::DirtBlock, {2, -2}, {2, -2}},
        {ItemID::WorkBench, {4, -1}, {3, 0}},         {ItemID::WorkBench, {-4, -1}, {-4, -1}},
        {ItemID::AntlionEggs, {-9, -2}, {-9, -2}},
    };
    player.ChangeDir(1);
    for (const auto& [type, aim, found] : cases) {
        Hold(type);
        Aim(aim.X, aim.Y);
        SettleObjectInHand(player);
        EXPECT_EQ(Point(Player::tileTargetX() - kX, Player::tileTargetY() - kY), found)
            << "item " << type << " at " << aim.X << "," << aim.Y;
    }
}

TEST_F(PlacingTest, TheLastItemPlacesOnceAndLeavesTheSlotEmpty) {
    Hold(ItemID::DirtBlock);
    for (int tick = 0; tick < 60; ++tick) {
        Aim(tick == 0 ? 2 : 3, 0);
        Tick(true);
    }
    EXPECT_TRUE(At(2, 0).active());
    EXPECT_FALSE(At(3, 0).active());
    EXPECT_EQ(player.HeldItem().type, ItemID::None);
}

TEST_F(PlacingTest, AWallNeedsANeighbourAndClosesTheHoleItSurrounds) {
    const Item& walls = Hold(ItemID::WoodWall, 10);
    Click(3, -2);
    EXPECT_EQ(At(3, -2).wall(), WallID::None);
    for (const Point cell : {Point(3, 1), Point(2, 0), Point(4, 0), Point(2, -1), Point(3, -1)}) {
        Click(cell.X, cell.Y);
    }
    EXPECT_EQ(At(3, 0).wall(), WallID::Wood);
    EXPECT_EQ(walls.stack, 4);
}

TEST_F(PlacingTest, SwappingNeedsAPickaxeAndCostsOnlyTheBlockThatIsPlaced) {
    const Item& wood = Hold(ItemID::Wood, 5);
    Click(2, 1);
    EXPECT_TRUE(Holds(2, 1, TileID::Stone));
    Give(1, ItemID::CopperPickaxe);
    for (int hit = 0; hit < 3; ++hit) {
        Click(2, 1);
    }
    EXPECT_TRUE(Holds(2, 1, TileID::WoodBlock));
    EXPECT_EQ(wood.stack, 4);
    EXPECT_EQ(CountDropped(ItemID::StoneBlock), 1);
}

TEST_F(PlacingTest, ABlockHeldOverAPlateLeavesItPressed) {
    const Point plate(kX + 2, kY);
    Put(2, 0, TileID::WeightedPressurePlate);
    PressurePlateHelper::PressurePlatesPressed[plate][player.whoAmI] = true;
    Hold(ItemID::DirtBlock, 5);
    Aim(2, 0);
    Tick();
    EXPECT_TRUE(PressurePlateHelper::PressurePlatesPressed.ContainsKey(plate));
    WorldGen::KillTile(plate.X, plate.Y);
    EXPECT_FALSE(PressurePlateHelper::PressurePlatesPressed.ContainsKey(plate));
}

TEST_F(PlacingTest, RopeAimedAtRopeGrowsFromItsEnd) {
    Put(2, -4, TileID::Stone);
    Hold(ItemID::Rope, 5);
    for (int length = 0; length < 3; ++length) {
        Click(2, -3);
    }
    EXPECT_TRUE(Holds(2, -1, TileID::Rope));
    EXPECT_FALSE(At(2, 0).active());
}

TEST_F(PlacingTest, AWandSpendsItsMaterialAndStopsWithoutIt) {
    Hold(ItemID::LivingWoodWand);
    Give(20, ItemID::Wood);
    Click(2, 0);
    Click(3, 0);
    EXPECT_TRUE(Holds(2, 0, TileID::LivingWood));
    EXPECT_FALSE(At(3, 0).active());
    EXPECT_TRUE(player.inventory[20].IsAir());
}

TEST_F(PlacingTest, WhatIsTakenInHandRightAfterABlowIsNotSpent) {
    const Item& wood = Give(20, ItemID::Wood, 9);
    At(2, 0).wall(WallID::Wood);
    for (const int tool : {ItemID::CopperPickaxe, ItemID::GravediggerShovel, ItemID::WoodenHammer}) {
        for (const int type : {ItemID::Torch, ItemID::LivingWoodWand}) {
            Hold(ItemID::Torch);
            Click(-2, 0);
            // The swing is over long before the next blow is due.
            Item& held = Hold(tool);
            held.useAnimation = 3;
            held.useTime = 30;
            Aim(tool == ItemID::WoodenHammer ? 2 : -2, 0);
            for (int tick = 0; tick < 3; ++tick) {
                Tick(true);
            }
            const Item& item = Hold(type, 9);
            while (player.itemTime > 0) {
                Tick();
            }
            EXPECT_EQ(item.stack + wood.stack, 18) << type << " after " << tool;
        }
    }
}

TEST_F(PlacingTest, ACannonballCostsOneAndFliesWithItsFullForce) {
    Hold(ItemID::Cannon);
    Click(3, 0);
    const Item& balls = Hold(ItemID::Cannonball, 5);
    Click(3, 0);
    EXPECT_EQ(balls.stack, 4);
    const auto shot = std::ranges::find_if(Main::projectile, [](const Projectile& projectile) {
        return projectile.active && projectile.type == ProjectileID::CannonballFriendly;
    });
    ASSERT_NE(shot, std::end(Main::projectile));
    EXPECT_TRUE(shot->friendly);
    EXPECT_EQ(shot->damage, balls.damage);
}

TEST_F(PlacingTest, PaintComesFromTheAmmunitionSlotsFirstAndIsScrapedOff) {
    const Item& red = Give(1, ItemID::RedPaint, 5);
    const Item& blue = Give(54, ItemID::BluePaint, 5);
    Hold(ItemID::Paintbrush);
    Click(2, 1);
    Click(2, 1);
    EXPECT_EQ(At(2, 1).color(), blue.paint);
    EXPECT_EQ(std::pair(red.stack, blue.stack), std::pair(5, 4));

    Hold(ItemID::PaintScraper);
    Click(2, 1);
    EXPECT_EQ(At(2, 1).color(), 0);
}

TEST_F(PlacingTest, TheSprayerPaintsEveryCellOfNewFurnitureAndNothingElse) {
    player.autoPaint = true;
    const Item& red = Give(1, ItemID::RedPaint, 5);
    Hold(ItemID::WorkBench);
    Click(2, 0);
    EXPECT_EQ(At(2, 0).color(), red.paint);
    EXPECT_EQ(At(3, 0).color(), red.paint);
    EXPECT_EQ(red.stack, 3);
}

TEST_F(PlacingTest, TheExtractinatorTurnsSiltIntoLoot) {
    Hold(ItemID::Extractinator);
    Click(3, 0);
    const Item& silt = Hold(ItemID::SiltBlock, 5);
    Click(3, 0);
    EXPECT_EQ(silt.stack, 4);
    EXPECT_EQ(std::ranges::count_if(Main::item, &Item::active), 1);
}

} // namespace

} // namespace sod
