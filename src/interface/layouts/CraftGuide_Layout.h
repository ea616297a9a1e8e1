/*
 * Lays out the crafting guide page: a grid of craftable items, the selected item with its name,
 * and its materials and required objects. The item grid exists in four forms, plain or horizontal
 * and full or collapsed, and DisplayGrid returns the one in use. Materials, names and requirements
 * have separate controller versions, so a change to one leaves the other alone.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct CraftGuide_Layout : PageControllerLayoutDefinition<CraftGuide_Layout> {
    /// The grid that pages show in their group, for this side and whether the page is collapsed.
    DraggableItemGrid_Layout& DisplayGrid() const;

    String_Layout Title;
    // Beside the highlight scale this fixes the growth: 0.85 over 0.75 is about 1.13, so a
    // highlighted item is some 13 percent larger.
    float CraftItemScale = 0.75f;
    float CraftItemHighlightScale = 0.85f;
    // Read the grid through DisplayGrid when drawing. The four forms are laid out independently,
    // so a change meant for the whole page has to be made in each of them.
    DraggableItemGrid_Layout CraftItemGrid;
    DraggableItemGrid_Layout CraftItemGridCollapsed;
    DraggableItemGrid_Layout HorizontalCraftItemGrid;
    DraggableItemGrid_Layout HorizontalCraftItemGridCollapsed;
    Button_Layout SelectedCraftItem;
    float MaterialItemScale = 0.75f;
    ItemGrid_Layout MaterialsGrid;
    ItemGrid_Layout MaterialsGridController;
    String_Layout CraftItemName;
    String_Layout CraftItemName2;
    String_Layout CraftItemNameController;
    String_Layout CraftItemName2Controller;
    String_Layout MaterialsTitle;
    String_Layout RequiredObjects;
    String_Layout Required1;
    String_Layout Required2;
    String_Layout RequiredObjectsController;
    String_Layout Required1Controller;
    String_Layout Required2Controller;
    bool ReverseScroll = false;
    bool DrawEmptySlots = true;
    // The path is the image the field starts with, and the layout can name another. White is the
    // usual neutral tint, which leaves an image's own colours as they are.
    Texture_Layout DisabledBacking{"Images/Inventory_Back4"};
    Color DisabledBackingColor = Color::White;
    Texture_Layout DisabledBackingIcon{"Images/UI/PageIcons/Reforge"};
    Color DisabledBackingIconColor = Color::White;
    TransactionButton_Layout GuideButton;

    LAYOUT_FIELDS(Title, CraftItemScale, CraftItemHighlightScale, CraftItemGrid, CraftItemGridCollapsed,
                  HorizontalCraftItemGrid, HorizontalCraftItemGridCollapsed, SelectedCraftItem, MaterialItemScale,
                  MaterialsGrid, MaterialsGridController, CraftItemName, CraftItemName2, CraftItemNameController,
                  CraftItemName2Controller, MaterialsTitle, RequiredObjects, Required1, Required2,
                  RequiredObjectsController, Required1Controller, Required2Controller, ReverseScroll, DrawEmptySlots,
                  DisabledBacking, DisabledBackingColor, DisabledBackingIcon, DisabledBackingIconColor, GuideButton)
};

} // namespace sod
