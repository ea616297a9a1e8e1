/*
 * Describes the look of a row of accessory information icons: two grids, texts for each state,
 * colours and a backing with offsets for its corners.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct AccessoryInfo_Layout : SingleLayoutDefinition<AccessoryInfo_Layout> {
    ItemGrid_Layout IconGrid;
    ItemGrid_Layout IconGridSecondary;
    String_Layout ItemText;
    String_Layout DisabledItemText;
    String_Layout CritterItemText;
    float ItemScale = 1;
    Color IconColour = Color::White;
    Color DisabledIconColour = Color::White;
    Panel_Layout Backing;
    Vector2 BackingTLOffset;
    Vector2 BackingBROffset;

    // Names each field above once, in the same order; a new field belongs in both places.
    LAYOUT_FIELDS(IconGrid, IconGridSecondary, ItemText, DisabledItemText, CritterItemText, ItemScale, IconColour,
                  DisabledIconColour, Backing, BackingTLOffset, BackingBROffset)
};

} // namespace sod
