/*
 * Lays out the coin slots of an inventory page in two grids, full and collapsed, each with its own
 * item scales.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct Coins_Layout : PageControllerLayoutDefinition<Coins_Layout> {
    String_Layout Title;
    float ItemScale = 0.85f;
    float ItemHighlightScale = 0.85f;
    ItemGrid_Layout CoinGrid;
    // Collapsed items grow by a tenth when highlighted, from 0.5 to 0.55; in the full grid both
    // scales are 0.85, so the size holds.
    float ItemScale_Collapsed = 0.5f;
    float ItemHighlightScale_Collapsed = 0.55f;
    ItemGrid_Layout CoinGrid_Collapsed;
    engine::Curve ItemDragPulseScale;

    LAYOUT_FIELDS(Title, ItemScale, ItemHighlightScale, CoinGrid, ItemScale_Collapsed, ItemHighlightScale_Collapsed,
                  CoinGrid_Collapsed, ItemDragPulseScale)
};

} // namespace sod
