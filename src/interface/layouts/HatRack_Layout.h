/*
 * Holds the page layout for a hat rack: a hat grid and a dye grid that share one normal and one
 * highlight scale, plus a title and a remove button.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct HatRack_Layout : PageControllerLayoutDefinition<HatRack_Layout> {
    String_Layout Title;
    float HatScale = 0.75f;
    float HatHighlightScale = 0.85f;
    ItemGrid_Layout HatDye;
    ItemGrid_Layout Hat;
    TransactionButton_Layout RemoveButton;

    LAYOUT_FIELDS(Title, HatScale, HatHighlightScale, HatDye, Hat, RemoveButton)
};

} // namespace sod
