#include "game/player/actions/Placing.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/localization/Language.h"
#include "game/entities/Chest.h"
#include "game/entities/ItemPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/PopupText.h"
#include "game/state/FrameState.h"
#include "game/world/editing/KillTile.h"
#include "game/world/objects/TileObject.h"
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

/// The ghost of an object is red somewhere exactly where a click does not put it.
TEST_F(PlacingTest, ThePreviewShowsWhatAClickWillDo) {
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
        Aim(cell.X, cell.Y);
        TileObject::objectPreview().Reset();
        Tick();
        const TileObjectPreviewData& shown = TileObject::objectPreview();
        ASSERT_TRUE(shown.Active);
        EXPECT_EQ(shown(shown.ObjectStart.X, shown.ObjectStart.Y) == TileObjectPreviewData::ValidSpot, fits)
            << "item " << type << " at " << cell.X << "," << cell.Y;
        Click(cell.X, cell.Y);
        EXPECT_EQ(Holds(cell.X, cell.Y, tile), fits) << "item " << type << " at " << cell.X << "," << cell.Y;
    }
}

TEST_F(PlacingTest, WhatIsAimedWithAStickSettlesOnTheGroundOrUnderTheCeiling) {
    SmallWorld::Fill(kX - 20, kY - 5, 40, 1, TileID::Stone);
    Put(-4, 0, TileID::WorkBenches);
    Put(5, 0, TileID::Stone);
    const struct {
        int item;
        Point aim;
        Point found;
    } cases[] = {
        {ItemID::WorkBench, {2, -2}, {2, 0}},         {ItemID::WorkBench, {2, 3}, {2, 0}},
        {ItemID::GrandfatherClock, {2, -1}, {2, 0}},  {ItemID::Torch, {2, -2}, {2, 0}},
        {ItemID::CopperChandelier, {2, -1}, {2, -4}}, {ItemID::DirtBlock, {2, -2}, {2, -2}},
        {ItemID::WorkBench, {4, -1}, {3, 0}},         {ItemID::WorkBench, {-4, -1}, {-4, -1}},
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

TEST_F(PlacingTest, EachRefusalSaysWhatTheThingNeeds) {
    Put(-4, 1, TileID::Dirt);
    Put(5, 0, TileID::Tables);
    At(-5, 0).liquid(255);
    At(-5, 0).lava(true);
    At(4, 1).active(false);
    At(30, 0).wall(WallID::Wood);
    const struct {
        int item;
        Point cell;
        std::string_view reason;
    } cases[] = {
        {ItemID::DirtBlock, {0, 0}, "YouAreInTheWay"},
        {ItemID::Boulder, {0, 0}, "YouAreInTheWay"},
        {ItemID::DirtBlock, {5, 0}, "DoesNotFit"},
        {ItemID::DirtBlock, {-5, 0}, "LavaInTheWay"},
        {ItemID::DirtBlock, {-2, 0}, ""},
        {ItemID::Wood, {2, 1}, "DoesNotFit"},
        {ItemID::WaterBucket, {30, 0}, "TooFarAway"},
        {ItemID::WoodenHammer, {30, 0}, "TooFarAway"},
        {ItemID::PaintScraper, {30, 0}, "TooFarAway"},
        {ItemID::SpectrePaintbrush, {30, 0}, "TooFarAway"},
        {ItemID::Actuator, {30, 0}, "TooFarAway"},
        {ItemID::Wrench, {30, 0}, "TooFarAway"},
        {ItemID::Bunny, {30, 0}, "TooFarAway"},
        {ItemID::Sign, {3, -4}, "NothingToHoldOn"},
        {ItemID::WorkBench, {-3, -4}, "NeedsGround"},
        {ItemID::WorkBench, {3, 0}, "NeedsLevelGround"},
        {ItemID::WoodenDoor, {3, -4}, "NeedsFrame"},
        {ItemID::CopperChandelier, {-3, -4}, "NeedsCeiling"},
        {ItemID::WeaponRack, {-3, -4}, "NeedsBackWall"},
        {ItemID::Candle, {-3, 0}, "NeedsTable"},
        {ItemID::Acorn, {-3, 0}, "WrongGround"},
        {ItemID::JungleGrassSeeds, {-4, 1}, "WrongGround"},
        {ItemID::GrassSeeds, {-4, 0}, "SowOnGround"},
        {ItemID::GrassSeeds, {-4, 1}, ""},
        {ItemID::LivingWoodWand, {2, 0}, "NoMaterial"},
        {ItemID::Wrench, {2, 0}, "NoWire"},
        {ItemID::WireCutter, {2, 0}, "NoEffectHere"},
        {ItemID::SpectrePaintRoller, {2, 0}, "NoPaint"},
        {ItemID::LifeCrystal, {2, 0}, "NoFurtherEffect"},
        {ItemID::WandofSparking, {2, 0}, "NotEnoughMana"},
    };
    player.statLifeMax = 400;
    player.statMana = 0;
    for (const auto& [type, cell, reason] : cases) {
        // Nothing is said again while it can still be read.
        Main::GameUpdateCount += 90;
        Main::popupText().Fill({});
        Hold(type, 5);
        Click(cell.X, cell.Y);
        std::string said;
        for (const PopupText& notice : Main::popupText()) {
            said += notice.active ? notice.name : "";
        }
        const std::string expected = reason.empty() ? "" : Language::GetTextValue(std::string("Game.").append(reason));
        EXPECT_EQ(said, expected) << "item " << type << " at " << cell.X << "," << cell.Y;
    }
}

TEST_F(PlacingTest, AHeldButtonIsToldOnceAndAgainAtAnotherSpot) {
    const auto countNotices = [this](int dx) {
        Main::popupText().Fill({});
        Aim(dx, 0);
        int count = 0;
        for (int tick = 0; tick < 300; tick++) {
            Main::GameUpdateCount++;
            Tick(true);
            count += std::ranges::any_of(Main::popupText(), &PopupText::active);
            Main::popupText().Fill({});
        }
        return count;
    };
    Main::GameUpdateCount += 600;
    Hold(ItemID::DirtBlock, 5);
    EXPECT_EQ(countNotices(30), 1);
    EXPECT_EQ(countNotices(31), 1);
    EXPECT_EQ(countNotices(31), 0);
    Click(31, 0);
}

TEST_F(PlacingTest, OneChestOnAnotherIsRefusedAloudButNotTheSecondHalfOfADoubleClick) {
    Hold(ItemID::Chest, 5);
    const auto clickAndListen = [this] {
        Click(3, 0);
        return std::ranges::any_of(Main::popupText(), &PopupText::active);
    };
    EXPECT_FALSE(clickAndListen());
    EXPECT_FALSE(clickAndListen());
    // The same may have been said in the test before.
    Main::GameUpdateCount += 600;
    EXPECT_TRUE(clickAndListen());
    EXPECT_EQ(player.HeldItem().stack, 4);
}

TEST_F(PlacingTest, ASwapThatIsUnderWayIsNotCalledAMisfit) {
    Hold(ItemID::Chest);
    Click(3, 0);
    Put(-3, -1, TileID::Platforms);
    for (const bool hasPickaxe : {true, false}) {
        Give(1, hasPickaxe ? ItemID::CopperPickaxe : ItemID::None);
        for (const auto& [type, cell] :
             {std::pair(ItemID::StoneBlock, Point(-3, -1)), {ItemID::CrystalChest, {3, 0}}}) {
            Main::GameUpdateCount += 600;
            Main::popupText().Fill({});
            Hold(type, 5);
            Click(cell.X, cell.Y);
            EXPECT_EQ(std::ranges::any_of(Main::popupText(), &PopupText::active), !hasPickaxe) << "item " << type;
            EXPECT_EQ(player.HeldItem().stack, 5);
        }
    }
}

TEST_F(PlacingTest, ALockedChestIsNotSwappedAndThatIsSaid) {
    Hold(ItemID::GoldChest);
    Click(3, 0);
    ASSERT_TRUE(Chest::Lock(kX + 3, kY - 1));
    Give(1, ItemID::CopperPickaxe);
    Hold(ItemID::Chest);
    Main::GameUpdateCount += 600;
    Click(3, 0);
    EXPECT_EQ(std::ranges::count(Main::popupText(), Language::GetTextValue("Game.DoesNotFit"), &PopupText::name), 1);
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

    const auto isExplained = [] {
        return std::ranges::count(Main::popupText(), Language::GetTextValue("Game.SomethingBelowInTheWay"),
                                  &PopupText::name) > 0;
    };
    for (const auto& [obstacle, isWorthAWord] : {std::pair(TileID::Stone, false), {TileID::Torches, true}}) {
        Put(2, 0, obstacle);
        Main::GameUpdateCount += 600;
        Click(2, -3);
        EXPECT_EQ(isExplained(), isWorthAWord) << "tile " << obstacle;
    }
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
