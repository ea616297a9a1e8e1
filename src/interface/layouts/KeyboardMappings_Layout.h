/*
 * Lays out the keyboard mapping page as one single-instance record. The option grid, the dividers
 * and the page's own buttons are direct fields, while the category buttons and the settings for
 * each action sit one level down in Categories.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/layouts/ControllerMappingEntry_Layout.h"
#include "interface/layouts/KeyboardMappingsCategories_Layout.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct KeyboardMappings_Layout : SingleLayoutDefinition<KeyboardMappings_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    DraggableItemGrid_Layout OptionGrid;
    KeyboardMappingsCategories_Layout Categories;
    TransactionButton_Layout Close;
    TransactionButton_Layout ResetSettings;
    TransactionButton_Layout Clear;
    TransactionButton_Layout EditMapping;
    TransactionButton_Layout Defaults;
    // Shares its type with the controller mapping entries, so a change to
    // ControllerMappingEntry_Layout alters this page as well.
    ControllerMappingEntry_Layout PulldownTemplate;

    LAYOUT_FIELDS(Title, Backing, MenuDivider, MenuDivider2, OptionGrid, Categories, Close, ResetSettings, Clear,
                  EditMapping, Defaults, PulldownTemplate)
};

} // namespace sod
