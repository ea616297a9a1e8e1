/*
 * Describes the reforge page: its texts, the savings display, the look of a disabled slot, the
 * item grids and the button. It builds on the page controller base, and DisplayItemGrid picks the
 * grid that stands for the page in its group. Four grids cover the combinations of upright or
 * horizontal and open or collapsed. The other members are plain data that the field list names.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct Reforge_Layout : PageControllerLayoutDefinition<Reforge_Layout> {
    /// The grid that pages show in their group, for this side and whether the page is collapsed.
    DraggableItemGrid_Layout& DisplayItemGrid() const;

    String_Layout Guide;
    String_Layout Cost;
    String_Layout ControllerCost;
    Panel_Layout SavingsBacking;
    String_Layout Savings;
    String_Layout SavingsTitle;
    // These start with the same values as the offsets in ReforgePopup_Layout but are separate
    // fields, so a change to one record leaves the other as it was.
    Vector2 Savings1IconOffset{10, 60};
    Vector2 Savings2IconOffset{20, 50};
    Vector2 Savings3IconOffset{30, 60};
    Vector2 Savings4IconOffset{40, 50};
    String_Layout Title;
    // Both scales start at 0, not 1, so a usable size has to come from the record's data.
    float ItemScale = 0;
    float ItemHighlightScale = 0;
    bool DrawEmptySlots = true;
    // The constructor argument gives the texture a default path, which stands unless the record's
    // data replaces it.
    Texture_Layout DisabledBacking{"Images/Inventory_Back4"};
    Color DisabledBackingColor = Color::White;
    Texture_Layout DisabledBackingIcon{"Images/UI/PageIcons/Reforge"};
    Color DisabledBackingIconColor = Color::White;
    // Adding or renaming a grid means updating the field list too, as well as the choice made in
    // DisplayItemGrid.
    DraggableItemGrid_Layout HorizontalReforgeItemGrid;
    DraggableItemGrid_Layout HorizontalReforgeItemGridCollapsed;
    DraggableItemGrid_Layout ReforgeItemGrid;
    DraggableItemGrid_Layout ReforgeItemGridCollapsed;
    TransactionButton_Layout ReforgeButton;

    LAYOUT_FIELDS(Guide, Cost, ControllerCost, SavingsBacking, Savings, SavingsTitle, Savings1IconOffset,
                  Savings2IconOffset, Savings3IconOffset, Savings4IconOffset, Title, ItemScale, ItemHighlightScale,
                  DrawEmptySlots, DisabledBacking, DisabledBackingColor, DisabledBackingIcon, DisabledBackingIconColor,
                  HorizontalReforgeItemGrid, HorizontalReforgeItemGridCollapsed, ReforgeItemGrid,
                  ReforgeItemGridCollapsed, ReforgeButton)
};

} // namespace sod
