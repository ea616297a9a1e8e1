/*
 * Holds what the page groups have in common: icon grids, the forms of an entry in a page column,
 * backing colours and the grids in which pages show their items. GetDisplayGrid picks from the
 * last of these by side and collapse, and hands back a reference, so a change made through it
 * reaches whatever else uses that grid. Since the grids also differ by console and touch, its two
 * flags alone leave two candidates, and the input style has to come from somewhere other than the
 * arguments.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The icon columns, colours and shared grids of the page groups.
struct PageIconsExtended_Layout : SingleLayoutDefinition<PageIconsExtended_Layout> {
    /// The grid in which a page of a group shows its items.
    DraggableItemGrid_Layout& GetDisplayGrid(bool rightGrid, bool collapsedGrid);

    // Four grids named for a kind of page come first, then one for each side.
    ItemGrid_Layout InventoryPageGrid;
    ItemGrid_Layout CraftingPageGrid;
    ItemGrid_Layout InteractionPageGrid;
    ItemGrid_Layout EquipmentPageGrid;
    ItemGrid_Layout PageGridLeft;
    ItemGrid_Layout PageGridRight;
    // The entry has separate forms for its place in a column, so that the ends can look different
    // from the middle, and further ones for a lone and a closed entry.
    TransactionButton_Layout SingleEntry;
    TransactionButton_Layout TopEntry;
    TransactionButton_Layout MiddleEntry;
    TransactionButton_Layout BottomEntry;
    TransactionButton_Layout ClosedEntry;
    // Expaned is the member's actual spelling and the field list uses it too, so the two must stay
    // the same.
    Panel_Layout Expaned;
    Panel_Layout Collapsed;
    // From here colours come in pairs, normal then selected, for fifteen kinds of page, which
    // makes 30 members. A new kind needs both halves, and both again in LAYOUT_FIELDS.
    Color InventoryBackingColour;
    Color InventorySelectedBackingColour;
    Color CraftingBackingColour;
    Color CraftingSelectedBackingColour;
    Color CraftingGuideBackingColour;
    Color CraftingGuideSelectedBackingColour;
    Color ReforgeBackingColour;
    Color ReforgeSelectedBackingColour;
    Color ResearchBackingColour;
    Color ResearchSelectedBackingColour;
    Color PVPBackingColour;
    Color PVPSelectedBackingColour;
    Color ChestBackingColour;
    Color ChestSelectedBackingColour;
    Color BankBackingColour;
    Color BankSelectedBackingColour;
    Color ChatBackingColour;
    Color ChatSelectedBackingColour;
    Color EquipmentBackingColour;
    Color EquipmentSelectedBackingColour;
    Color HousingBackingColour;
    Color HousingSelectedBackingColour;
    Color ShopBackingColour;
    Color ShopSelectedBackingColour;
    Color DuplicateBackingColour;
    Color DuplicateSelectedBackingColour;
    Color HatRackBackingColour;
    Color HatRackSelectedBackingColour;
    Color DisplayDollBackingColour;
    Color DisplayDollSelectedBackingColour;
    // Leaves the pair pattern: these three stand for the states of a button and have no selected
    // form.
    Color BankButtonNormalColour;
    Color BankButtonPressedColour;
    Color BankButtonDisabledColour;
    // The first of eight grids, from 2 sides x 2 input styles x 2 collapse states. The name gives
    // them in that order, so a right page that is collapsed under touch belongs to
    // Right_TouchGridCollapsed.
    DraggableItemGrid_Layout Left_ConsoleGrid;
    DraggableItemGrid_Layout Left_ConsoleGridCollapsed;
    DraggableItemGrid_Layout Left_TouchGrid;
    DraggableItemGrid_Layout Left_TouchGridCollapsed;
    DraggableItemGrid_Layout Right_ConsoleGrid;
    DraggableItemGrid_Layout Right_ConsoleGridCollapsed;
    DraggableItemGrid_Layout Right_TouchGrid;
    DraggableItemGrid_Layout Right_TouchGridCollapsed;

    LAYOUT_FIELDS(InventoryPageGrid, CraftingPageGrid, InteractionPageGrid, EquipmentPageGrid, PageGridLeft,
                  PageGridRight, SingleEntry, TopEntry, MiddleEntry, BottomEntry, ClosedEntry, Expaned, Collapsed,
                  InventoryBackingColour, InventorySelectedBackingColour, CraftingBackingColour,
                  CraftingSelectedBackingColour, CraftingGuideBackingColour, CraftingGuideSelectedBackingColour,
                  ReforgeBackingColour, ReforgeSelectedBackingColour, ResearchBackingColour,
                  ResearchSelectedBackingColour, PVPBackingColour, PVPSelectedBackingColour, ChestBackingColour,
                  ChestSelectedBackingColour, BankBackingColour, BankSelectedBackingColour, ChatBackingColour,
                  ChatSelectedBackingColour, EquipmentBackingColour, EquipmentSelectedBackingColour,
                  HousingBackingColour, HousingSelectedBackingColour, ShopBackingColour, ShopSelectedBackingColour,
                  DuplicateBackingColour, DuplicateSelectedBackingColour, HatRackBackingColour,
                  HatRackSelectedBackingColour, DisplayDollBackingColour, DisplayDollSelectedBackingColour,
                  BankButtonNormalColour, BankButtonPressedColour, BankButtonDisabledColour, Left_ConsoleGrid,
                  Left_ConsoleGridCollapsed, Left_TouchGrid, Left_TouchGridCollapsed, Right_ConsoleGrid,
                  Right_ConsoleGridCollapsed, Right_TouchGrid, Right_TouchGridCollapsed)
};

} // namespace sod
