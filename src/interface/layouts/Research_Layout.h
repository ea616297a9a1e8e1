/*
 * Describes the research panel: the way in from the inventory, the backing, the item with its
 * cogs, the texts, the progress bar and the buttons. It is plain data on the four-page base, which
 * receives this type as its template argument. Some parts have a second version for controllers,
 * and the rest serve both.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct Research_Layout : FourPageLayoutDefinition<Research_Layout> {
    // Static, so it belongs to the type and not to a record, and it stands outside the field list
    // below.
    static constexpr std::string_view FourPageName = "Research4Page";

    TransactionButton_Layout InventoryResearch;
    TransactionButton_Layout InventoryResearchController;
    // Applies to the controller version only; the ordinary InventoryResearch button has no such
    // offset.
    Vector2 InventoryResearchControllerWiringOffset;
    Panel_Layout Backing;
    Panel_Layout BackingController;
    Panel_Layout ImageBacking;
    Panel_Layout ResearchItem;
    Panel_Layout ResearchItemBacking;
    // Each cog is its own panel, three to a side, so each can have its own place and size.
    Panel_Layout ResearchCogLeft1;
    Panel_Layout ResearchCogLeft2;
    Panel_Layout ResearchCogLeft3;
    Panel_Layout ResearchCogRight1;
    Panel_Layout ResearchCogRight2;
    Panel_Layout ResearchCogRight3;
    Panel_Layout Divider;
    Panel_Layout Divider2;
    TransactionButton_Layout Close;
    TransactionButton_Layout ActionResearch;
    String_Layout ItemName;
    String_Layout Description;
    Panel_Layout BarBacking;
    // Current and new progress are separate panels over one backing, so the two amounts can look
    // different within the same bar.
    Panel_Layout CurrentProgress;
    Panel_Layout NewProgress;
    String_Layout Progress;
    String_Layout StackCount;

    LAYOUT_FIELDS(InventoryResearch, InventoryResearchController, InventoryResearchControllerWiringOffset, Backing,
                  BackingController, ImageBacking, ResearchItem, ResearchItemBacking, ResearchCogLeft1,
                  ResearchCogLeft2, ResearchCogLeft3, ResearchCogRight1, ResearchCogRight2, ResearchCogRight3, Divider,
                  Divider2, Close, ActionResearch, ItemName, Description, BarBacking, CurrentProgress, NewProgress,
                  Progress, StackCount)
};

} // namespace sod
