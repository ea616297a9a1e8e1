/*
 * Holds the housing page layout: an NPC grid in expanded and collapsed forms, query and close
 * buttons, and the look of an empty slot.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct EmptyHousingSlot {
    Color BackingColor;
    Color ItemColor;
    Texture_Layout HeadTexture;

    LAYOUT_FIELDS(BackingColor, ItemColor, HeadTexture)
};

// DisplayNPCGrid is const yet returns a mutable reference, so a caller with a const layout can
// still change the grid it gets.
struct HousingMenu_Layout : PageControllerLayoutDefinition<HousingMenu_Layout> {
    /// The grid that pages show in their group, for this side and whether the page is collapsed.
    DraggableItemGrid_Layout& DisplayNPCGrid() const;

    String_Layout Title;
    float NPCScale = 0.75f;
    float NPCHighlightScale = 0.85f;
    DraggableItemGrid_Layout NPCGrid;
    DraggableItemGrid_Layout NPCGridCollapsed;
    TransactionButton_Layout HousingQuery;
    TransactionButton_Layout HousingClose;
    EmptyHousingSlot EmptySlot;

    LAYOUT_FIELDS(Title, NPCScale, NPCHighlightScale, NPCGrid, NPCGridCollapsed, HousingQuery, HousingClose, EmptySlot)
};

} // namespace sod
