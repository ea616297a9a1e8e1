/*
 * Describes the wiring tool's panel: backings, tool options, the placement and removal buttons,
 * and a tooltip that fades.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct WireUI_Layout : FourPageLayoutDefinition<WireUI_Layout> {
    // Belongs to the type, so it stays out of the field list.
    static constexpr std::string_view FourPageName = "WiringUI4Page";

    Vector2 BackingTLOffset;
    Vector2 BackingBROffset;
    Panel_Layout Backing;
    Panel_Layout CutterBacking;
    ItemGrid_Layout ToolOptions;
    // Cursor and touch begin with the same offset, 10 by 25, but are separate fields, so either
    // can be tuned alone.
    Vector2 CursorPanelOffset{10, 25};
    Vector2 TouchPanelOffset{10, 25};
    TransactionButton_Layout PlacementBacking;
    TransactionButton_Layout RemovalBacking;
    FadeString_Layout TooltipDisplay;

    LAYOUT_FIELDS(BackingTLOffset, BackingBROffset, Backing, CutterBacking, ToolOptions, CursorPanelOffset,
                  TouchPanelOffset, PlacementBacking, RemovalBacking, TooltipDisplay)
};

} // namespace sod
