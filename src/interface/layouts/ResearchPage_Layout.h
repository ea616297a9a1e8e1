/*
 * Describes the research page: title, item scales, the look of a disabled slot, the item grids and
 * the research button. Like the reforge page, it builds on the page controller base and offers its
 * group one of four grids through DisplayItemGrid. The rest is plain data.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ResearchPage_Layout : PageControllerLayoutDefinition<ResearchPage_Layout> {
    /// The grid that pages show in their group, for this side and whether the page is collapsed.
    DraggableItemGrid_Layout& DisplayItemGrid() const;

    String_Layout Title;
    // As on the reforge page, the scales have no usable default: 0 stays until data sets them.
    float ItemScale = 0;
    float ItemHighlightScale = 0;
    bool DrawEmptySlots = true;
    Texture_Layout DisabledBacking{"Images/Inventory_Back4"};
    Color DisabledBackingColor = Color::White;
    Texture_Layout DisabledBackingIcon{"Images/UI/PageIcons/Reforge"};
    Color DisabledBackingIconColor = Color::White;
    DraggableItemGrid_Layout ResearchItemGrid;
    DraggableItemGrid_Layout ResearchItemGridCollapsed;
    // The horizontal grids carry a suffix here, where Reforge_Layout uses a prefix. Names must
    // match exactly when a field is looked up, so the two patterns cannot be swapped.
    DraggableItemGrid_Layout ResearchItemGrid_Horizontal;
    DraggableItemGrid_Layout ResearchItemGridCollapsed_Horizontal;
    TransactionButton_Layout ResearchButton;

    LAYOUT_FIELDS(Title, ItemScale, ItemHighlightScale, DrawEmptySlots, DisabledBacking, DisabledBackingColor,
                  DisabledBackingIcon, DisabledBackingIconColor, ResearchItemGrid, ResearchItemGridCollapsed,
                  ResearchItemGrid_Horizontal, ResearchItemGridCollapsed_Horizontal, ResearchButton)
};

} // namespace sod
