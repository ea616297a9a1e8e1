/*
 * Exercises chests and signs on a small world: creating, finding, locking, filling, animating and
 * removing them. The helpers write tile frames first and then register the chest, because locks
 * and signs are judged by the tiles while contents live in the pools. Chests get slots in the
 * order they are placed, starting at 0, and the tests use those slot numbers to say which chest a
 * player has open.
 */
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/SignPool.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

class Containers : public testing::Test {
protected:
    // The flag is static and would otherwise carry over into later tests.
    ~Containers() override { NPC::downedPlantBoss = false; }

    static void PlaceTwoByTwo(int left, int top, int type, int style = 0) {
        SmallWorld::Fill(left, top, 2, 2, type);
        for (int cell = 0; cell < 4; ++cell) {
            // Tile acts as a handle, so setting frames on this local changes the world. Style 2,
            // cell 3 gets frameX 2 * 36 + 18 = 90 and frameY 18.
            Tile tile = Main::tile(left + cell % 2, top + cell / 2);
            tile.frameX(ToShort(style * 36 + cell % 2 * 18));
            tile.frameY(ToShort(cell / 2 * 18));
        }
    }

    static Chest& PlaceChest(int left, int top, int style = 0) {
        PlaceTwoByTwo(left, top, TileID::Containers, style);
        // The slot is used unchecked, so the spot must still be free: CreateChest answers -1 for a
        // taken one.
        return *Main::chest[Chest::CreateChest(left, top)];
    }

    static Item Gel(int stack) {
        Item item;
        item.type = item.netID = ItemID::Gel;
        item.stack = stack;
        // A low limit lets small stacks overflow.
        item.maxStack = 100;
        return item;
    }

    SmallWorld world;
};

TEST_F(Containers, OneChestToASpotAndOnlyEmptyOnesBreak) {
    Chest& chest = PlaceChest(10, 20);
    EXPECT_EQ(Chest::CreateChest(10, 20), -1);
    // Guessing also finds a chest whose corner lies one cell right and down of the given cell.
    EXPECT_EQ(Chest::FindChestByGuessing(9, 19), 0);
    chest.item[39] = Gel(1);
    EXPECT_EQ(chest.ToString(), "{X: 10, Y: 20, Count: 1}");
    EXPECT_FALSE(Chest::DestroyChest(10, 20));

    // A stack of zero counts as empty even though the type is still set.
    chest.item[39].stack = 0;
    Main::LocalPlayer().chest = 0;
    EXPECT_TRUE(Chest::DestroyChest(10, 20));
    EXPECT_FALSE(Main::chest[0]);
    // A player who had the chest open must not keep pointing at an emptied slot.
    EXPECT_EQ(Main::LocalPlayer().chest, -1);
}

TEST_F(Containers, AClientCreatesAChestOnlyWhenToldItsSlot) {
    Main::netMode = Main::kClientOnly;
    EXPECT_EQ(Chest::CreateChest(10, 20), 0);
    EXPECT_FALSE(Main::chest[0]);
    EXPECT_EQ(Chest::CreateChest(10, 20, 5), 5);
    // The position does not match the chest in slot 5, so nothing is removed.
    Chest::DestroyChestDirect(11, 20, 5);
    EXPECT_EQ(Chest::FindChest(10, 20), 5);
}

TEST_F(Containers, LockingAndUnlockingSwapStyles) {
    struct Case {
        int type;
        int open;
        int locked;
        bool needsBoss;
    };
    for (const Case c : {Case{TileID::Containers, 1, 2, false},
                         {TileID::Containers, 3, 4, false},
                         {TileID::Containers, 22, 27, true},
                         {TileID::Containers, 39, 40, false},
                         {TileID::Containers2, 12, 13, true}}) {
        SCOPED_TRACE(c.open);
        PlaceTwoByTwo(10, 20, c.type, c.locked);
        NPC::downedPlantBoss = false;
        EXPECT_TRUE(Chest::IsLocked(11, 21));
        // Without the boss only the chests that don't need it open. The second attempt is the
        // mirror image: it opens those that do, and fails on the ones already open.
        EXPECT_EQ(Chest::Unlock(10, 20), !c.needsBoss);
        NPC::downedPlantBoss = true;
        EXPECT_EQ(Chest::Unlock(10, 20), c.needsBoss);
        // The right column of the open style: for style 1 that is 1 * 36 + 18 = 54.
        EXPECT_EQ(Main::tile(11, 21).frameX(), c.open * 36 + 18);
        EXPECT_TRUE(Chest::Lock(10, 20));
        EXPECT_EQ(Main::tile(10, 21).frameX(), c.locked * 36);
    }
    // Style 0 has no locked partner, and at (50, 50) there is no chest.
    PlaceTwoByTwo(10, 20, TileID::Containers);
    EXPECT_FALSE(Chest::Lock(10, 20));
    EXPECT_FALSE(Chest::Unlock(50, 50));
}

TEST_F(Containers, DepositsGoOnlyToFreeChestsInReachThatHoldTheKind) {
    Chest& unrelated = PlaceChest(10, 20);
    Chest& locked = PlaceChest(12, 20, 2);
    Chest& open = PlaceChest(14, 20);
    Chest& fitting = PlaceChest(16, 20);
    locked.item[0] = open.item[0] = fitting.item[1] = Gel(90);
    // Slot 2 is the chest named open, so it is in use and must be passed over.
    Main::LocalPlayer().chest = 2;

    // The middle of the fitting chest in pixels, at 16 to a tile.
    const Vector2 center(16 * 16 + 16, 20 * 16 + 16);
    EXPECT_EQ(Chest::PutItemInNearbyChest(Gel(30), center + Vector2(600, 0)).stack, 30);
    EXPECT_TRUE(Chest::PutItemInNearbyChest(Gel(30), center).IsAir());
    EXPECT_TRUE(unrelated.item[0].IsAir());
    EXPECT_EQ(locked.item[0].stack, 90);
    EXPECT_EQ(open.item[0].stack, 90);
    // Of the 30, 10 top up the stack of 90 to its limit and the other 20 go to the first empty
    // slot.
    EXPECT_EQ(fitting.item[1].stack, 100);
    EXPECT_EQ(fitting.item[0].stack, 20);

    unrelated.item[0] = Gel(1);
    EXPECT_TRUE(Chest::PutItemInNearbyChest(Gel(5), center).IsAir());
    EXPECT_EQ(unrelated.item[0].stack, 6) << "They are filled in their order.";
}

TEST_F(Containers, TheLidTakesTenTicksAndSnapsOpenToEat) {
    Chest& chest = PlaceChest(10, 20);
    // Ticks add up from call to call, since the chest keeps its state.
    const auto frameAfter = [&](int ticks) {
        for (int tick = 0; tick < ticks; ++tick) {
            Chest::UpdateChestFrames();
        }
        return chest.frame;
    };
    Main::LocalPlayer().active = true;
    Main::LocalPlayer().chest = 0;
    EXPECT_EQ(frameAfter(9), 1);
    EXPECT_EQ(frameAfter(1), 2);
    Main::LocalPlayer().chest = -1;
    EXPECT_EQ(frameAfter(10), 0);
    // Eating skips the gradual opening. The 30 ticks asked for include the closing: 1 + 20 + 9.
    Chest::AskForChestToEatItem({10 * 16, 20 * 16}, 30);
    EXPECT_EQ(frameAfter(1), 2);
    EXPECT_EQ(frameAfter(20), 1);
    EXPECT_EQ(frameAfter(9), 0);
}

TEST_F(Containers, ASignIsFoundFromAnyCellAndGoesWithItsTile) {
    PlaceTwoByTwo(10, 20, TileID::Signs, 1);
    // With false as third argument a missing sign is only reported; the default creates it.
    EXPECT_EQ(Sign::ReadSign(11, 21, false), -1);
    ASSERT_EQ(Sign::ReadSign(11, 21), 0);
    EXPECT_EQ(Sign::ReadSign(10, 20), 0);
    Sign::TextSign(0, "Hello");
    EXPECT_EQ(Main::sign[0]->ToString(), "x10\ty20\tHello");
    PlaceTwoByTwo(10, 20, TileID::Stone);
    // The tiles are stone by now, so writing the text removes the sign instead.
    Sign::TextSign(0, "Gone");
    EXPECT_FALSE(Main::sign[0]);
}

} // namespace
} // namespace sod
