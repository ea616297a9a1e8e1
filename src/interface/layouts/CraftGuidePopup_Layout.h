/*
 * Lays out a popup on how items are made: a grid of craftable items, the chosen item with its name
 * and text, its materials and the objects it requires. The whole numbers at the end adjust the
 * text, its backing and the lines of materials, and they start at 0.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct CraftGuidePopup_Layout : SingleLayoutDefinition<CraftGuidePopup_Layout> {
    Panel_Layout Backing;
    Panel_Layout GridBacking;
    DraggableItemGrid_Layout CraftItems;
    // Starts at 0, as does MaterialItemScale, where the matching scales in CraftGuide_Layout start
    // at 0.75; items in the popup get their size from the layout.
    float CraftItemScale = 0;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    String_Layout ItemName;
    Panel_Layout ItemNameDivider;
    Panel_Layout Item;
    Panel_Layout ItemBacking;
    TransactionButton_Layout Close;
    TransactionButton_Layout Back;
    DraggableItemGrid_Layout MaterialsGrid;
    float MaterialItemScale = 0;
    String_Layout RequiredObjects;
    String_Layout Required1;
    String_Layout Required2;
    String_Layout Text;
    Panel_Layout TextBacking;
    int MinTextHeight = 0;
    int TextBackingOffset = 0;
    int BackingTextPadding = 0;
    // A separate value for controllers, so the padding can differ there without touching
    // BackingTextPadding.
    int BackingTextPaddingController = 0;
    int ExtraMaterialLineOffset = 0;
    int ControllerMaterialLineOffset = 0;
    int CraftItemOffset = 0;

    LAYOUT_FIELDS(Backing, GridBacking, CraftItems, CraftItemScale, MenuDivider, MenuDivider2, ItemName,
                  ItemNameDivider, Item, ItemBacking, Close, Back, MaterialsGrid, MaterialItemScale, RequiredObjects,
                  Required1, Required2, Text, TextBacking, MinTextHeight, TextBackingOffset, BackingTextPadding,
                  BackingTextPaddingController, ExtraMaterialLineOffset, ControllerMaterialLineOffset, CraftItemOffset)
};

} // namespace sod
