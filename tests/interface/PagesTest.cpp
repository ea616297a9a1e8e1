/*
 * Drives the in-game pages through a booted game: opening and closing pages, leaving a world,
 * moving with a gamepad, crafting, and moving the item held in the hand. The state lives mostly
 * behind Main, Icons(), Gui() and Navigators(), so the tests set it there directly, call one page
 * or navigator and read the same globals back. The order of the steps in a test matters, because
 * each call works on what the previous one left behind.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/recipes/Recipe.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/CaptureManager.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/navigation/pages/GUIControllerCoins.h"
#include "interface/navigation/pages/GUIControllerCrafting.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/navigation/pages/GUIControllerTrash.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIInventoryTransactions.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/GUIWiresUI.h"
#include "interface/pages/PageContext.h"
#include "support/BootedGame.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using namespace Page;

// The count is written after SetDefaults, so the wanted number is what remains and not the one
// that belongs to the type.
Item Stack(int type, int stack = 1) {
    Item item;
    item.SetDefaults(type);
    item.stack = stack;
    return item;
}

class PagesTest : public testing::Test {
protected:
    BootedGame game;
    // Declared after game, because members are initialised in that order and the reference is
    // taken from Main.
    Player& player = Main::LocalPlayer();
};

TEST_F(PagesTest, OpeningAChestEndsTheShopAndClosingKeepsTheLastPage) {
    Icons().OpenUI(PageCategory::Crafting, PageCategory::Inventory);
    // A shop, a speaker and a chest are set together, so that opening the chest page has something
    // to end: npcShop must go from 1 to 0 and talkNPC from 0 to -1. Slot 0 is a real speaker,
    // which is why nobody is -1.
    Main::npcShop() = 1;
    player.talkNPC = 0;
    player.chest = -2;
    Icons().OpenUI(PageCategory::Inventory, PageCategory::Chest);
    EXPECT_TRUE(Icons().IsPageSelected(PageCategory::Chest));
    EXPECT_EQ(Main::npcShop(), 0);
    EXPECT_EQ(player.talkNPC, -1);

    Icons().Close(true);
    EXPECT_FALSE(Main::playerInventory());
    EXPECT_EQ(player.chest, -1);
    // Asking for no particular page must bring back Crafting, chosen at the start, although the
    // chest page was the last one shown.
    Icons().OpenUI(PageCategory::Inventory, PageCategory::None);
    EXPECT_TRUE(Icons().IsPageSelected(PageCategory::Crafting));
}

TEST_F(PagesTest, NothingStaysOpenInTheMenusAfterAWorld) {
    // The lambdas capture nothing, so they turn into plain function pointers and the table can be
    // constexpr. The names are there for the failure messages.
    constexpr std::pair<const char*, void (*)()> kWindows[] = {
        {"a chest", [] { Icons().OpenUI(PageCategory::Inventory, PageCategory::Chest); }},
        {"the camera", [] { CaptureManager::Instance().SetActive(true); }},
        {"the wires", [] { Gui().GUIWiresUI->PlayerMenuDisplayToggle(); }},
        {"the settings",
         [] {
             Gui().GUISettings->SetVisible(true);
             Gui().GUISettingsOverlay->GainFocus();
         }},
        {"the layout editor",
         [] {
             Gui().GUISettings->SetVisible(true);
             Gui().GUIInterfaceEdit->EditInterfacePositions();
         }},
    };
    for (const auto& [name, open] : kWindows) {
        // The previous round ended in the menus, so each window is opened as if in a world again.
        Main::gameMenu() = false;
        open();
        WorldGen::EndWorld();
        EXPECT_TRUE(Main::gameMenu());
        EXPECT_FALSE(Main::playerInventory() || Gui().GUISettings->Visible() || Gui().GUIInterfaceEdit->Enabled)
            << name;
        // Walks across the screen at height 360 in steps of 40 pixels. A region left behind by a
        // closed window would still swallow input there. ASSERT ends the test at the first such
        // point instead of reporting each one.
        for (int x = 0; x < Main::screenWidth(); x += 40) {
            ASSERT_FALSE(GUIInputRegionManager::Instance->IsIntercepted({ToFloat(x), 360})) << name;
        }
    }
}

TEST_F(PagesTest, AGamepadGoesFromTheGridOverTheBinToTheButtons) {
    Icons().OpenUI(PageCategory::Crafting, PageCategory::Inventory);
    // From row 4, column 9 the path is down to the trash, right to the coins and right again to
    // the ammo, where it arrives in row 3.
    Navigators().Inventory()->itemRow = 4;
    Navigators().Inventory()->itemColumn = 9;
    EXPECT_EQ(Navigators().Inventory()->Navigate({0, 1}), Navigators().Trash());
    EXPECT_EQ(Navigators().Trash()->Navigate({1, 0}), Navigators().Coins());
    EXPECT_EQ(Navigators().Coins()->Navigate({1, 0}), Navigators().Ammo());
    EXPECT_EQ(Navigators().Ammo()->itemRow, 3);

    // Without a chest the column of buttons is a row shorter.
    Navigators().Ammo()->Navigate({1, 0});
    // The move was purely sideways, yet the row drops from 3 to 2 to stay within the shorter
    // column.
    EXPECT_EQ(Navigators().Ammo()->itemRow, 2);
}

TEST_F(PagesTest, AGamepadFindsAnyRecipeOfALongListWithinThePage) {
    GUIControllerCrafting navigator;
    // This is the page's own list, not a copy, so the 45 indices put in here are what the
    // navigator finds.
    List<int>& recipes = Gui().GUICrafting->FilteredItems;
    recipes.Clear();
    for (int recipe = 0; recipe < 45; recipe++) {
        recipes.Add(recipe);
    }
    for (const int recipe : recipes) {
        // The focus has to be set before Activate, which places the cursor on the focused recipe.
        // Index 44 must land in the same small range of rows and columns as index 0.
        Main::focusRecipe() = recipe;
        navigator.Activate();
        EXPECT_TRUE(IsBetween(navigator.itemRow, 0, 4)) << recipe;
        EXPECT_TRUE(IsBetween(navigator.itemColumn, -1, 7)) << recipe;
    }
}

TEST_F(PagesTest, CraftingAddsToTheHandOnlyWhileTheResultFits) {
    GUICrafting& crafting = *Gui().GUICrafting;
    // Enough for three crafts. Two go through, and the third must leave its wood untouched.
    player.inventory[0] = Stack(ItemID::Wood, 3);
    player.inventory[1] = Stack(ItemID::Gel, 3);
    // The materials must already be in the inventory here, since the recipes are looked up from
    // them. The filter comes next, because the focus is then taken from its first result.
    Recipe::FindRecipes();
    // Written in capitals, so the search has to ignore case to find the recipe.
    crafting.Filter.SetSearchTerm("TORCH");
    crafting.UpdateFilter(true);
    ASSERT_FALSE(crafting.FilteredItems.empty());
    Main::focusRecipe() = crafting.FilteredItems[0];

    crafting.CraftButtonOver(InputState::Clicked);
    // Read from the hand after one craft, so the check below holds for whatever number one craft
    // yields.
    const int batch = Main::mouseItem().stack;
    crafting.CraftButtonOver(InputState::Clicked);
    EXPECT_EQ(Main::mouseItem().type, ItemID::Torch);
    EXPECT_EQ(Main::mouseItem().stack, 2 * batch);

    // Leaves room for a single torch, less than one craft gives. The craft must then be refused as
    // a whole: the wood went from 3 to 1 in the two earlier crafts and stays at 1.
    Main::mouseItem().stack = Main::mouseItem().maxStack - 1;
    crafting.CraftButtonOver(InputState::Clicked);
    EXPECT_EQ(player.inventory[0].stack, 1);
}

TEST_F(PagesTest, WhatFindsNoRoomStaysInTheHandUntilTheSettingsAreClosed) {
    // Swords block the first 58 slots, and slot 7 has room for just two more wood. Of the 5 in the
    // hand, 2 bring that stack from 9997 to 9999 and 3 stay over.
    std::ranges::fill(std::span(player.inventory).first(58), Stack(ItemID::CopperBroadsword));
    player.inventory[7] = Stack(ItemID::Wood, 9997);
    Main::mouseItem() = Stack(ItemID::Wood, 5);
    Main::playerInventory() = true;
    Gui().GUISettings->SetVisible(true);
    player.dropItemCheck();
    EXPECT_EQ(player.inventory[7].stack, 9999);
    EXPECT_EQ(Main::mouseItem().stack, 3);

    // The same call now empties the hand: with the settings hidden, the 3 left over are dropped
    // into the world as item 0.
    Gui().GUISettings->SetVisible(false);
    player.dropItemCheck();
    EXPECT_TRUE(Main::mouseItem().IsAir());
    EXPECT_EQ(Main::item[0].stack, 3);
}

TEST_F(PagesTest, ADuplicateDoesNotGoWhereAnEarlierItemCameFrom) {
    player.armor[0] = Stack(ItemID::IronHelmet);
    // Picking the helmet up also records where it came from, which the deposit must clear along
    // with the hand.
    ItemSlot::LeftClick(player.armor, ItemSlot::Context::EquipArmor, 0);
    ASSERT_FALSE(Main::mouseItemSource().empty());
    Gui().GUIPageOptions->DepositHeldItem();
    EXPECT_TRUE(Main::mouseItem().IsAir() && Main::mouseItemSource().empty());
    EXPECT_TRUE(player.HasItem(ItemID::IronHelmet));

    // Stands for a source left over from an earlier item. The sample from the infinite slot came
    // from no such place, so taking it must clear the source, or the duplicate would be treated as
    // belonging to the armor.
    Main::mouseItemSource() = player.armor;
    Item sample = Stack(ItemID::IronHelmet);
    ItemSlot::LeftClick(sample, ItemSlot::Context::CreativeInfinite);
    EXPECT_TRUE(Main::mouseItemSource().empty());
}

TEST_F(PagesTest, AnAccessoryGoesWhereItsLikeIsWorn) {
    // The shackle finds its own kind in slot 3, and one pair of wings takes the place of another
    // in slot 5. The aglet worn in slot 13 gives -1, no place at all, while the compass, which has
    // no counterpart, gets the free slot 4.
    player.armor[3] = Stack(ItemID::Shackle);
    player.armor[5] = Stack(ItemID::AngelWings);
    player.armor[13] = Stack(ItemID::Aglet);
    EXPECT_EQ(GUIEquipment::CanBeEquipedAccessory(Stack(ItemID::Shackle)), 3);
    EXPECT_EQ(GUIEquipment::CanBeEquipedAccessory(Stack(ItemID::DemonWings)), 5);
    EXPECT_EQ(GUIEquipment::CanBeEquipedAccessory(Stack(ItemID::Aglet)), -1);
    EXPECT_EQ(GUIEquipment::CanBeEquipedAccessory(Stack(ItemID::Compass)), 4);
}

TEST_F(PagesTest, ASpeakerWhomNobodyHasSeenYetHasAPortrait) {
    NPC& speaker = Main::npc[0];
    speaker.SetDefaults(NPCID::Guide);
    speaker.active = true;
    speaker.townNpcVariationIndex = 1;
    player.talkNPC = 0;
    Main::npcChatText() = "Well met!";
    // Draw needs an open batch. EXPECT_NO_THROW catches what Draw may throw, so End is still
    // reached.
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    EXPECT_NO_THROW(Gui().GUINPCDialogue->Draw());
    Main::spriteBatch->End();
}

} // namespace
} // namespace sod
