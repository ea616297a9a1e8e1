/*
 * Lays out the controller mapping screen: a title and backing with two dividers, a draggable grid
 * of options, the categories, and buttons to close, reset, clear and edit.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/layouts/ControllerMappingEntry_Layout.h"
#include "gui/layouts/ControllerMappingsCategories_Layout.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/ItemGrid_Layout.h"
#include "gui/widgets/Panel_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct ControllerMappings_Layout : SingleLayoutDefinition<ControllerMappings_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    DraggableItemGrid_Layout OptionGrid;
    // The categories are a layout record of their own nested in this one, so their fields are
    // changed in that type and not here.
    ControllerMappingsCategories_Layout Categories;
    TransactionButton_Layout Close;
    TransactionButton_Layout ResetSettings;
    TransactionButton_Layout Clear;
    TransactionButton_Layout EditMapping;
    // Held by value, so the entry's full definition must be included above; a forward declaration
    // would not be enough.
    ControllerMappingEntry_Layout PulldownTemplate;

    LAYOUT_FIELDS(Title, Backing, MenuDivider, MenuDivider2, OptionGrid, Categories, Close, ResetSettings, Clear,
                  EditMapping, PulldownTemplate)
};

} // namespace sod
