/*
 * Lays out the hat rack page: a title, one grid for hats and one for their dyes, a remove button
 * and two hat scales. It builds on the page controller base rather than the single layout base.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/ItemGrid_Layout.h"
#include "gui/widgets/String_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct HatRack_Layout : PageControllerLayoutDefinition<HatRack_Layout> {
    String_Layout Title;
    float HatScale = 0.75f;
    // By default this is about 13% larger than HatScale, since 0.85 / 0.75 is roughly 1.13.
    float HatHighlightScale = 0.85f;
    ItemGrid_Layout HatDye;
    ItemGrid_Layout Hat;
    TransactionButton_Layout RemoveButton;

    LAYOUT_FIELDS(Title, HatScale, HatHighlightScale, HatDye, Hat, RemoveButton)
};

} // namespace sod
