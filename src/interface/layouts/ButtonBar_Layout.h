/*
 * Describes a bar of buttons that can be collapsed to a single button or expanded into a grid. The
 * grid places the buttons, the templates style them by position, and the icons fill them.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ButtonBar_Layout : SingleLayoutDefinition<ButtonBar_Layout> {
    float GridItemScale = 0;
    Stretched_Layout Backing;
    ItemGrid_Layout ButtonGrid;
    TransactionButton_Layout ButtonCollapsed;
    // Three styles, so the two ends of the bar can differ from what lies between: with five
    // buttons, one first, three entries and one last.
    TransactionButton_Layout ButtonTemplateFirst;
    TransactionButton_Layout ButtonTemplateEntry;
    TransactionButton_Layout ButtonTemplateLast;
    Texture_Layout ExpandIcon;
    Texture_Layout CollapseIcon;
    Texture_Layout ChatIcon;
    Texture_Layout TutorialIcon;
    // The only icon here with a selected form of its own.
    Texture_Layout TutorialIconSelected;
    Texture_Layout JourneyWorldSettingsIcon;
    Texture_Layout HousingIcon;
    Texture_Layout PVPIcon;
    Texture_Layout BestiaryIcon;
    Texture_Layout DuplicateIcon;
    Texture_Layout MapIcon;

    LAYOUT_FIELDS(GridItemScale, Backing, ButtonGrid, ButtonCollapsed, ButtonTemplateFirst, ButtonTemplateEntry,
                  ButtonTemplateLast, ExpandIcon, CollapseIcon, ChatIcon, TutorialIcon, TutorialIconSelected,
                  JourneyWorldSettingsIcon, HousingIcon, PVPIcon, BestiaryIcon, DuplicateIcon, MapIcon)
};

} // namespace sod
