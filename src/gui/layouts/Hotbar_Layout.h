/*
 * Lays out the hotbar, for which a single item grid is enough.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/ItemGrid_Layout.h"

namespace sod {

struct Hotbar_Layout : SingleLayoutDefinition<Hotbar_Layout> {
    ItemGrid_Layout HotbarGrid;

    LAYOUT_FIELDS(HotbarGrid)
};

} // namespace sod
