/*
 * Checks gamepad movement over the outfit pages and the rubble page, and how the rubble page picks
 * its material. RefreshOptions works from the tool in the selected slot and the items in the
 * inventory, so it is called after each change and before the selection is read. The navigators
 * are judged by their row and column, or by the screen region they select.
 */
#include "content/ids/ItemID.h"
#include "game/entities/PlayerPool.h"
#include "interface/navigation/pages/GUIControllerDisplayDoll.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/PageContext.h"
#include "support/BootedGame.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using namespace Page;

// The y axis grows downwards, so up is negative.
constexpr Vector2 kUp{0.0f, -1.0f};
constexpr Vector2 kDown{0.0f, 1.0f};
constexpr Vector2 kLeft{-1.0f, 0.0f};
constexpr Vector2 kRight{1.0f, 0.0f};

Item Stack(int type, int stack = 1) {
    Item item;
    item.SetDefaults(type);
    item.stack = stack;
    return item;
}

class ToolPagesTest : public testing::Test {
protected:
    BootedGame game;
    Player& player = Main::LocalPlayer();
};

TEST_F(ToolPagesTest, ShortColumnsOfAnOutfitClampTheRow) {
    // Moving right from row 4 lands in a column that ends at row 2. Moving back keeps row 2, as
    // the earlier row is not remembered.
    GUIControllerDisplayDoll alone;
    alone.itemColumn = 1;
    alone.itemRow = 4;
    alone.Navigate(kRight);
    EXPECT_EQ(alone.itemRow, 2);
    alone.Navigate(kLeft);
    EXPECT_EQ(alone.itemRow, 2);

    GUIControllerDisplayDoll4Page inGroup;
    // Column and row are clamped separately: (5, 9) becomes (3, 4). Column 0 is shorter, so (0, 3)
    // becomes (0, 2).
    inGroup.NavigateInto(5, 9);
    EXPECT_EQ(std::pair(inGroup.itemColumn, inGroup.itemRow), std::pair(3, 4));
    inGroup.NavigateInto(0, 3);
    EXPECT_EQ(std::pair(inGroup.itemColumn, inGroup.itemRow), std::pair(0, 2));
}

TEST_F(ToolPagesTest, AnotherSizeOfRubbleKeepsTheMaterial) {
    GUIRubbleMaker& menu = *Gui().GUIRubbleMaker;
    player.selectedItem = 0;
    player.inventory[0] = Stack(ItemID::RubblemakerSmall);
    player.inventory[1] = Stack(ItemID::StoneBlock, 5);
    player.inventory[2] = Stack(ItemID::Wood, 5);
    player.inventory[3] = Stack(ItemID::Wood, 5);
    player.inventory[kFirstCoinSlot] = Stack(ItemID::CopperCoin, 5);
    // Four stacks give three materials, because the two stacks of wood count once and the coins
    // count as well.
    menu.RefreshOptions();
    EXPECT_EQ(menu.MaterialCount(), 3);
    ASSERT_NE(menu.SelectedMaterial, nullptr);
    EXPECT_EQ(menu.SelectedMaterial->ItemTypeToConsume, ItemID::StoneBlock);

    // Without the stone the choice falls to the wood. The stone then returns to its earlier slot
    // and the tool changes size, and the wood must still be chosen.
    player.inventory[1] = {};
    menu.RefreshOptions();
    player.inventory[1] = Stack(ItemID::StoneBlock, 5);
    player.inventory[0] = Stack(ItemID::RubblemakerLarge);
    menu.RefreshOptions();
    EXPECT_EQ(menu.SelectedMaterial->ItemTypeToConsume, ItemID::Wood);
    // Compared by address: the option has to be an element of the selected material's own list.
    EXPECT_EQ(menu.SelectedOption, &menu.SelectedMaterial->Options[0]);

    for (int slot = 1; slot < 4; slot++) {
        player.inventory[slot] = {};
    }
    // The copper coins are still there, but with the large tool they offer nothing, so both
    // pointers must be null.
    menu.RefreshOptions();
    EXPECT_EQ(menu.SelectedMaterial, nullptr);
    EXPECT_EQ(menu.SelectedOption, nullptr);
}

TEST_F(ToolPagesTest, AGamepadMovesBetweenTheShapesAndTheirButtons) {
    player.selectedItem = 0;
    player.inventory[0] = Stack(ItemID::RubblemakerMedium);
    player.inventory[1] = Stack(ItemID::Wood, 5);
    Gui().GUIRubbleMaker->RefreshOptions();
    GUIControllerItem& navigator = *Gui().GUIRubbleMaker->Navigator();
    // Activate starts on the first shape, whose region is kept to recognise the way back.
    navigator.Activate();
    const Rectangle first = navigator.GetSelectedItemRegion();

    // Up leads to the materials, and right from there to the size button, which lies at a larger
    // X.
    navigator.Navigate(kUp);
    const Rectangle materials = navigator.GetSelectedItemRegion();
    navigator.Navigate(kRight);
    EXPECT_GT(navigator.GetSelectedItemRegion().X, materials.X);
    // Below the size button there is no shape, so the last one is selected.
    navigator.Navigate(kDown);
    navigator.Navigate(kLeft);
    navigator.Navigate(kLeft);
    EXPECT_EQ(navigator.GetSelectedItemRegion(), first);
}

} // namespace
} // namespace sod
