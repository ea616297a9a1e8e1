/*
 * Describes the reforge popup as one single-instance record of numbers, panels, texts and buttons.
 * The integers at the top tune the text and its backing, and the rest are the parts to draw. Cost
 * text and padding have separate controller versions, while the other parts have one version each.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ReforgePopup_Layout : SingleLayoutDefinition<ReforgePopup_Layout> {
    int BackingTextPadding = 0;
    int BackingTextPaddingController = 0;
    int MinTextHeight = 0;
    int TextBackingOffset = 0;
    // The only one of these integers with a default other than 0, so a record that leaves it out
    // still gets 150.
    int MaxWidthLastLineAddition = 150;
    Panel_Layout Backing;
    String_Layout Text;
    Panel_Layout TextBacking;
    Panel_Layout MenuDivider;
    TransactionButton_Layout Close;
    TransactionButton_Layout Reforge;
    Panel_Layout SavingsBacking;
    String_Layout Savings;
    String_Layout SavingsTitle;
    // The defaults step 10 to the right each time while the height alternates between 60 and 50,
    // which staggers the four icons so that they overlap without hiding one another.
    Vector2 Savings1IconOffset{10, 60};
    Vector2 Savings2IconOffset{20, 50};
    Vector2 Savings3IconOffset{30, 60};
    Vector2 Savings4IconOffset{40, 50};
    String_Layout ReforgeCost;
    String_Layout ReforgeCostController;
    String_Layout ReforgeItemName;
    Panel_Layout ReforgeItemNameDivider;
    Panel_Layout ReforgeItem;
    Panel_Layout ReforgeItemBacking;

    LAYOUT_FIELDS(BackingTextPadding, BackingTextPaddingController, MinTextHeight, TextBackingOffset,
                  MaxWidthLastLineAddition, Backing, Text, TextBacking, MenuDivider, Close, Reforge, SavingsBacking,
                  Savings, SavingsTitle, Savings1IconOffset, Savings2IconOffset, Savings3IconOffset, Savings4IconOffset,
                  ReforgeCost, ReforgeCostController, ReforgeItemName, ReforgeItemNameDivider, ReforgeItem,
                  ReforgeItemBacking)
};

} // namespace sod
