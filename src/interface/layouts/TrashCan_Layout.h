/*
 * Describes the trash slot: its grid, its backing colour and the item's two scales.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {

struct TrashCan_Layout : PageControllerLayoutDefinition<TrashCan_Layout> {
    float ItemScale = 0.75f;
    ItemGrid_Layout TrashGrid;
    // Above ItemScale by default, so a highlighted item is 0.85 / 0.75, or about 1.13 times, as
    // large.
    float ItemHighlightScale = 0.85f;
    Color BackingColour{220, 220, 220, 220};

    LAYOUT_FIELDS(ItemScale, TrashGrid, ItemHighlightScale, BackingColour)
};

} // namespace sod
