/*
 * Lays out the full rebinding screen: the tabs in Categories divide the bindings, and OptionGrid
 * holds the rows, which take their look from one template. The lookup of an action's tab lives in
 * Categories, so this struct adds only the frame around it.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/layouts/ControllerMappingEntry_Layout.h"
#include "interface/layouts/ControllerMappingsCategories_Layout.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ControllerMappings_Layout : SingleLayoutDefinition<ControllerMappings_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    DraggableItemGrid_Layout OptionGrid;
    ControllerMappingsCategories_Layout Categories;
    TransactionButton_Layout Close;
    TransactionButton_Layout ResetSettings;
    TransactionButton_Layout Clear;
    TransactionButton_Layout EditMapping;
    // One row layout for the whole grid, so a change here reaches each row built from it.
    ControllerMappingEntry_Layout PulldownTemplate;

    LAYOUT_FIELDS(Title, Backing, MenuDivider, MenuDivider2, OptionGrid, Categories, Close, ResetSettings, Clear,
                  EditMapping, PulldownTemplate)
};

} // namespace sod
