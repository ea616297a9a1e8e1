/*
 * Drops items into a small world and follows them as they fall, merge, burn, change in shimmer or
 * are replaced. Drop places an item above the floor or in a pool made by Flood, and Run updates
 * every ordinary slot once per tick. The tests keep references to slots of Main::item, so after an
 * item has gone they still see what the slot holds.
 */
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/EntitySource.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/CombatText.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"
#include "game/world/dropped/Reservation.h"
#include "game/world/dropped/ShimmerHelper.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

constexpr int kFloorRow = 70;

class DroppedItemTest : public testing::Test {
protected:
    // The member world is constructed before this body runs, so there are tiles to fill. The
    // floor's top edge is at 70 * 16 = 1120 pixels.
    DroppedItemTest() { SmallWorld::Fill(0, kFloorRow, 100, 2, TileID::Stone); }

    // Starts at rest, since a random toss would make the depth and the meeting of items depend on
    // luck. Row 60 is 160 pixels above the floor and inside the pool of Flood.
    static Item& Drop(int type, int stack = 1, int row = 60) {
        Item& item = Main::item[Item::NewItem({}, 50 * 16, row * 16, 16, 16, type, stack)];
        item.velocity = {};
        return item;
    }

    // The pool covers columns 40 to 59 and rows 55 to 69. It needs no walls, because Run updates
    // items and not liquids. A second call replaces the first liquid.
    static void Flood(int liquidType) {
        for (int x = 40; x < 60; ++x) {
            for (int y = 55; y < kFloorRow; ++y) {
                Main::tile(x, y).liquid(255);
                Main::tile(x, y).liquidType(liquidType);
            }
        }
    }

    static void Run(int ticks) {
        for (; ticks > 0; --ticks) {
            ++Main::GameUpdateCount;
            Item::numberOfNewItems = 0;
            for (int slot = 0; slot < Main::maxItems; ++slot) {
                Main::item[slot].UpdateItem(slot);
            }
        }
    }

    SmallWorld world{100, 100};
};

TEST_F(DroppedItemTest, WhatACreatureLeavesInsideTheGroundComesOut) {
    SmallWorld::Fill(30, kFloorRow, 40, 20, TileID::Stone);
    const auto dropInRock = [](const IEntitySource& source) {
        return Main::item[Item::NewItem(source, 50 * 16, (kFloorRow + 5) * 16, 16, 16, ItemID::Gel)].Bottom().Y;
    };
    // Nothing is run in between, so the place is settled while the item is being created. Only the
    // loot source lifts it out of the rock; the default one leaves it at row 75.
    EXPECT_LE(dropInRock({.Kind = EntitySourceKind::Loot}), kFloorRow * 16);
    EXPECT_GT(dropInRock({}), kFloorRow * 16);
}

TEST_F(DroppedItemTest, FallsToTheFloorAndComesToRest) {
    const Item& stone = Drop(ItemID::StoneBlock);
    const Item& soul = Drop(ItemID::SoulofFlight);
    const Vector2 soulStart = soul.position;
    Run(120);
    EXPECT_FLOAT_EQ(stone.Bottom().Y, kFloorRow * 16);
    EXPECT_TRUE(stone.frozen);
    EXPECT_EQ(soul.position, soulStart);
}

TEST_F(DroppedItemTest, SinksMoreSlowlyThroughThickerLiquids) {
    // Starts at the largest float so that the first liquid passes; honey then has to leave the
    // stone higher than water did.
    float lastDepth = std::numeric_limits<float>::max();
    for (const int liquid : {LiquidID::Water, LiquidID::Honey}) {
        Flood(liquid);
        Item& stone = Drop(ItemID::StoneBlock);
        Run(40);
        EXPECT_TRUE(stone.wet);
        EXPECT_LT(stone.position.Y, lastDepth);
        lastDepth = stone.position.Y;
        // Removed so that the next stone does not merge with it.
        stone.active = false;
    }
}

TEST_F(DroppedItemTest, StacksMergeUpToTheirLimitButCoinsDoNot) {
    const Item& first = Drop(ItemID::Wood, 9000);
    const Item& second = Drop(ItemID::Wood, 1500);
    const Item& third = Drop(ItemID::Wood, 5);
    const Item& coin = Drop(ItemID::GoldCoin);
    Drop(ItemID::GoldCoin);
    Run(1);
    // The first stack takes 999 of the second's 1500 and is full. The remaining 501 take in the
    // third stack's 5, which gives 506 and frees the third slot.
    EXPECT_EQ(first.stack, 9999);
    EXPECT_EQ(second.stack, 506);
    EXPECT_FALSE(third.active);
    EXPECT_EQ(coin.stack, 1);
}

TEST_F(DroppedItemTest, LavaBurnsOnlyCommonItems) {
    Flood(LiquidID::Lava);
    const Item& common = Drop(ItemID::IronBroadsword);
    const Item& rare = Drop(ItemID::Starfury);
    const Item& junk = Drop(ItemID::OldShoe);
    Run(2);
    EXPECT_FALSE(common.active);
    // Junk survives along with the rare sword, so burning is not a matter of being below some
    // rarity.
    EXPECT_TRUE(rare.active && junk.active);
}

TEST_F(DroppedItemTest, AFallenStarLastsUntilDawn) {
    Main::dayTime = false;
    const Item& star = Drop(ItemID::FallenStar);
    Run(5);
    EXPECT_TRUE(star.active);
    Main::dayTime = true;
    Run(1);
    EXPECT_FALSE(star.active);
}

TEST_F(DroppedItemTest, ShimmerTransformsAnItemOnceAndLiftsItOut) {
    Flood(LiquidID::Shimmer);
    // The moon phase decides what the brick turns into.
    Main::moonPhase = 3;
    Item& bricks = Drop(ItemID::LunarBrick, 7);
    const Item& coins = Drop(ItemID::PlatinumCoin, 5);
    Run(80);
    // After 80 ticks the change has not yet happened; it takes time in the liquid.
    EXPECT_EQ(bricks.type, ItemID::LunarBrick);
    Run(600);
    EXPECT_EQ(std::pair(bricks.type, bricks.stack), std::pair(ItemID::DarkCelestialBrick, 7));
    // The pool's surface is at 55 * 16 = 880, so the bricks now float above it.
    EXPECT_LT(bricks.Center().Y, 55 * 16);
    EXPECT_FALSE(coins.active);

    bricks.active = false;
    EXPECT_FALSE(Drop(ItemID::Wood).shimmered) << "a new item inherited the state of its slot's last one";
}

TEST_F(DroppedItemTest, ShimmerUndoesWholeCraftsAndLeavesTheRest) {
    Recipe::SetupRecipes();
    Item& arrows = Drop(ItemID::FlamingArrow, 25);
    arrows.GetShimmered();
    // The recipe makes 10 arrows from 10 wooden ones and a torch. Of 25 arrows two whole crafts
    // are undone, which returns 20 wooden arrows and 2 torches; the 5 left are less than one craft
    // and can't be shimmered again.
    EXPECT_EQ(arrows.stack, 5);
    EXPECT_EQ(std::pair(Main::item[1].type, Main::item[1].stack), std::pair(ItemID::WoodenArrow, 20));
    EXPECT_EQ(std::pair(Main::item[2].type, Main::item[2].stack), std::pair(ItemID::Torch, 2));
    EXPECT_FALSE(arrows.CanShimmer());
    Drop(ItemID::SlimeCrown, 3).GetShimmered();
    EXPECT_EQ(std::ranges::count(Main::item, ItemID::GoldCrown, &Item::type), 3) << "crowns lie one by one";
    EXPECT_FALSE(Drop(ItemID::NecroHelmet).CanShimmer()) << "bones must not be had before the dungeon is open";
}

TEST_F(DroppedItemTest, AHeapWhosePartsDoNotStackComesApartBitByBit) {
    Recipe::SetupRecipes();
    Flood(LiquidID::Shimmer);
    // Every crown needs a slot of its own, so the heap is given many ticks to come apart, and none
    // of the twelve may be lost.
    Drop(ItemID::SlimeCrown, 12);
    Run(600);
    EXPECT_EQ(std::ranges::count(Main::item, ItemID::GoldCrown, &Item::type), 12);
}

TEST_F(DroppedItemTest, LavaBurnsWhatTheSecondPlayerOnTheScreenThrowsIn) {
    const ScopedValue users(UserManagement::LocalUsers, List<std::shared_ptr<LocalUser>>{nullptr, nullptr});
    Flood(LiquidID::Lava);
    Item& stone = Drop(ItemID::StoneBlock);
    // Reserved for the player after the first local one, whose items this machine must handle as
    // well.
    stone.playerIndexTheItemIsReservedFor = Main::myPlayer() + 1;
    Run(60);
    EXPECT_FALSE(stone.active);
}

TEST_F(DroppedItemTest, WhoeverDoesNotHostMayTakeThingsFromTheStart) {
    Main::maxActivePlayers = 1;
    Main::LocalPlayer().active = true;
    Main::LocalPlayer().position = {50 * 16, 60 * 16};
    Main::GameUpdateCount = 0;
    Drop(ItemID::DirtBlock);
    // The counter is moved by hand from 0 at the drop to 600 at the question, without any update
    // of the item in between.
    Main::GameUpdateCount = 600;
    for (const int mode : {Main::kSinglePlayer, Main::kClientOnly}) {
        const ScopedValue playing(Main::netMode, mode);
        EXPECT_EQ(NearestTaker(Main::item[0]), Main::myPlayer()) << mode;
    }
}

TEST_F(DroppedItemTest, AFullWorldGivesUpItsOldestItem) {
    for (int slot = 0; slot < Main::maxItems; ++slot) {
        Drop(ItemID::IronBroadsword).timeSinceItemSpawned = 1;
    }
    Main::item[17].timeSinceItemSpawned = 500;
    // The oldest item is instanced and must be passed over, so the next oldest, in slot 33, gives
    // way.
    Main::item[17].instanced = true;
    Main::item[33].timeSinceItemSpawned = 400;
    EXPECT_EQ(&Drop(ItemID::Torch), &Main::item[33]);
    Main::netMode = Main::kClientOnly;
    // A client replaces nothing and gets the extra slot past the ordinary ones, which Run doesn't
    // reach.
    EXPECT_EQ(&Drop(ItemID::Torch), &Main::item[Main::maxItems]);
}

TEST_F(DroppedItemTest, CachedSpawnsComeOutAsWholeStacks) {
    Item::StartCachingType(ItemID::SilverCoin);
    for (int i = 0; i < 3; ++i) {
        Drop(ItemID::SilverCoin, 40);
    }
    EXPECT_FALSE(Main::item[0].active);
    Item::DropCache({}, {800, 800}, {}, ItemID::SilverCoin);
    // Three drops of 40 make 120 coins, and a stack holds 100. Hence a full stack and one of 20.
    EXPECT_EQ(std::pair(Main::item[0].stack, Main::item[1].stack), std::pair(100, 20));
    // Items are counted here, not coins: two stacks nearby still allow another, and a third
    // forbids it.
    EXPECT_TRUE(Item::MechSpawn(800, 800, ItemID::SilverCoin));
    Drop(ItemID::SilverCoin);
    EXPECT_FALSE(Item::MechSpawn(800, 800, ItemID::SilverCoin));
}

TEST_F(DroppedItemTest, TheWayOutOfShimmerEndsOnDryGround) {
    Flood(LiquidID::Shimmer);
    const Player& player = Main::LocalPlayer();
    // Three tiles around column 50 are all shimmer, so the result is empty. With 12 the search
    // reaches column 38, two columns left of the pool.
    EXPECT_FALSE(ShimmerHelper::FindSpotWithoutShimmer(player, 50, 66, 3, false));
    EXPECT_EQ(ShimmerHelper::FindSpotWithoutShimmer(player, 50, 66, 12, false),
              Vector2(ToFloat(38 * 16 - player.width / 2), ToFloat(66 * 16 - player.height)));
}

TEST_F(DroppedItemTest, CombatTextsRiseFadeAndFreeTheirSlots) {
    CombatText::clearAll();
    // The bound is inclusive, as the array has one slot more than maxCombatText. Only the text in
    // slot 0 gets the flag that makes it outlast the 70 ticks.
    for (int slot = 0; slot <= Main::maxCombatText; ++slot) {
        ASSERT_EQ(CombatText::NewText({800, 800, 20, 40}, CombatText::HealLife, 25, slot == 0), slot);
    }
    for (int tick = 0; tick < 70; ++tick) {
        CombatText::UpdateCombatText();
    }
    EXPECT_TRUE(Main::combatText[0].active);
    EXPECT_FALSE(Main::combatText[1].active);
    // An expired text keeps its last position, so its rise can still be read from the free slot.
    EXPECT_LT(Main::combatText[1].position.Y, 780);
    CombatText::clearAll();
}

} // namespace
} // namespace sod
