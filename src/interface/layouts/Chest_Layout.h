/*
 * Lays out an open chest: its title, its grid of items and the buttons that act on the contents.
 * DisplayChestGrid picks between the plain and the horizontal grid, so drawing code should ask it
 * rather than read either field.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/QuickActionButton_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct Chest_Layout : PageControllerLayoutDefinition<Chest_Layout> {
    ItemGrid_Layout& DisplayChestGrid();

    String_Layout Title;
    String_Layout TitleController;
    String_Layout TitleTouch;
    // Together with ItemHighlightScale this sets how far an item grows when highlighted: an icon
    // 40 wide goes from 30 to 34.
    float ItemScale = 0.75f;
    float ItemHighlightScale = 0.85f;
    ItemGrid_Layout ChestGrid;
    ItemGrid_Layout HorizontalChestGrid;
    PopoutMenu_Layout Menu;
    TransactionButton_Layout ChestRename;
    TransactionButton_Layout ChestRename_Horizontal;
    TransactionButton_Layout ChestRestock;
    TransactionButton_Layout ChestRestock_Horizontal;
    // Has no horizontal twin here, unlike rename, restock, deposit all and loot all;
    // ChestQuickStack_Layout carries such a pair.
    TransactionButton_Layout ChestQuickStack;
    TransactionButton_Layout ChestDepositAll;
    TransactionButton_Layout ChestDepositAll_Horizontal;
    TransactionButton_Layout ChestLootAll;
    TransactionButton_Layout ChestLootAll_Horizontal;
    TransactionButton_Layout LootButton;
    TransactionButton_Layout Favorite;

    LAYOUT_FIELDS(Title, TitleController, TitleTouch, ItemScale, ItemHighlightScale, ChestGrid, HorizontalChestGrid,
                  Menu, ChestRename, ChestRename_Horizontal, ChestRestock, ChestRestock_Horizontal, ChestQuickStack,
                  ChestDepositAll, ChestDepositAll_Horizontal, ChestLootAll, ChestLootAll_Horizontal, LootButton,
                  Favorite)
};

} // namespace sod
