/*
 * Checks which cell the smart cursor picks for a held tool, and which slot smart select switches
 * to. Find runs a single step of the helper for a given item and pointed cell, and the tests
 * compare the choice with terrain they have laid out around the player. Cells count from the
 * player's feet, with row 0 above the floor and negative rows higher up.
 */
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/controls/PlayerInput.h"
#include "game/player/smartcursor/SmartCursorHelper.h"
#include "game/player/smartcursor/SmartCursorSteps.h"
#include "support/PlayerAtWork.h"

namespace sod {
namespace {

using SmartCursorHelper::Focus;

class SmartCursorTargets : public PlayerAtWork {
protected:
    /// Cells are given from the player's feet.
    Focus Find(Focus (*step)(SmartCursorHelper::SmartCursorUsageInfo&), int item, int dx, int dy) {
        const auto [first, last] = SmartCursorHelper::ReachOf(player, 0);
        const Point cell(kX + dx, kY + dy);
        SmartCursorHelper::SmartCursorUsageInfo info{
            player, Hold(item), cell.ToWorldCoordinates(), cell, first.X, last.X, first.Y, last.Y};
        const Focus focus = step(info);
        return focus ? Focus(Point(focus->X - kX, focus->Y - kY)) : focus;
    }
};

TEST_F(SmartCursorTargets, APickaxeDigsTheNearestBlockInItsWay) {
    SmallWorld::Fill(kX - 10, kY - 10, 20, 11, TileID::Stone);
    // Hollows out a room of three by three cells for the player, so the nearest stone to either
    // side is at column 2 or -2 although the mouse is at 9 or -9.
    for (int dx = -1; dx <= 1; ++dx) {
        for (int dy = -2; dy <= 0; ++dy) {
            At(dx, dy).ClearTile();
        }
    }
    EXPECT_EQ(Find(SmartCursorHelper::Step_Pickaxe_MineSolids, ItemID::IronPickaxe, 9, -1), Point(2, -1));
    EXPECT_EQ(Find(SmartCursorHelper::Step_Pickaxe_MineSolids, ItemID::IronPickaxe, -9, -1), Point(-2, -1));
}

TEST_F(SmartCursorTargets, APickaxeDigsStraightAheadWhileAGamepadRests) {
    SmallWorld::Fill(kX - 20, kY - 10, 7, 11, TileID::Stone);
    SmallWorld::Fill(kX - 7, kY - 10, 7, 11, TileID::Stone);
    // Moves the player ten cells left into the gap between the two slabs, whose near faces are at
    // columns -14 and -7.
    player.position.X -= 10 * 16;
    const auto find = [this] { return Find(SmartCursorHelper::Step_Pickaxe_MineSolids, ItemID::IronPickaxe, -18, -1); };
    EXPECT_EQ(find(), Point(-14, -1));
    PlayerInput::CurrentInputMode = InputMode::XBoxGamepad;
    // With a gamepad and its stick at rest, the mouse cell on the left is ignored and the choice
    // follows the facing, to the right. Pushing the stick left brings -14 back.
    EXPECT_EQ(find(), Point(-7, -1));
    PlayerInput::GamepadThumbstickRight = {-1, 0};
    EXPECT_EQ(find(), Point(-14, -1));
}

TEST_F(SmartCursorTargets, APickaxeClearsAllThatHoldsUpWhoeverDigsStraightDown) {
    SmallWorld::Fill(kX - 10, kY + 1, 20, 6, TileID::Stone);
    const int left = ToInt(player.position.X / 16) - kX;
    // A body of this width covers two or three columns depending on where it stands. The case
    // needs three, because two are dug away below and the last must still carry the player.
    ASSERT_EQ(ToInt((player.position.X + player.width) / 16) - kX, left + 2) << "the feet rest on three columns";
    for (int dy = 1; dy <= 6; ++dy) {
        At(left, dy).ClearTile();
        At(left + 1, dy).ClearTile();
    }
    // The pointed shaft is already empty, so the top cell of the third column is what stops the
    // fall.
    EXPECT_EQ(Find(SmartCursorHelper::Step_Pickaxe_MineSolids, ItemID::IronPickaxe, 0, 6), Point(left + 2, 1));
}

TEST_F(SmartCursorTargets, AnAxeGoesForTheFootOfTheTree) {
    SmallWorld::Fill(kX + 3, kY - 5, 1, 6, TileID::Trees);
    // The pointed cell is up the trunk, yet the lowest trunk cell is chosen.
    EXPECT_EQ(Find(SmartCursorHelper::Step_Axe, ItemID::IronAxe, 3, -4), Point(3, 0));
}

TEST_F(SmartCursorTargets, ATorchSeeksSupportAndKeepsAwayFromOthers) {
    EXPECT_EQ(Find(SmartCursorHelper::Step_Torch, ItemID::Torch, 2, -3), Point(2, 0));
    Put(10, 0, TileID::Torches);
    // From column 2 the torch at 10 is eight columns away, which is too close; column 1 is nine
    // away and still has floor below.
    EXPECT_EQ(Find(SmartCursorHelper::Step_Torch, ItemID::Torch, 2, -3), Point(1, 0));
}

TEST_F(SmartCursorTargets, SmartSelectPrefersATorchAndReturnsOnceTheSwingIsOver) {
    constexpr int kLightStrategy = 0;
    Give(2, ItemID::Glowstick);
    Give(4, ItemID::Torch);
    player.SmartSelect_PickToolForStrategy(kX, kY, kLightStrategy, false);
    EXPECT_EQ(player.selectedItem, 4);

    // While the swing lasts the lookup must not switch the tool. Once itemAnimation is 0 it
    // restores slot 0, which was selected before the pick.
    player.itemAnimation = 5;
    player.SmartSelectLookup();
    EXPECT_EQ(player.selectedItem, 4);
    player.itemAnimation = 0;
    player.SmartSelectLookup();
    EXPECT_EQ(player.selectedItem, 0);
}

} // namespace
} // namespace sod
