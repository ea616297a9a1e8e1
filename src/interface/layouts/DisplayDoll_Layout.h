/*
 * Holds the page layout for a display doll, with armour and accessories each split into an item
 * grid and a dye grid.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct DisplayDoll_Layout : PageControllerLayoutDefinition<DisplayDoll_Layout> {
    String_Layout Title;
    // With the defaults, a 100-unit slot takes 75 units normally and 85 highlighted; accessories
    // have their own pair.
    float AmourScale = 0.75f;
    float ArmourHighlightScale = 0.85f;
    ItemGrid_Layout ArmourDye;
    ItemGrid_Layout Armor;
    float AccessoryScale = 0.75f;
    float AccessoryHighlightScale = 0.85f;
    ItemGrid_Layout AccessoryDye;
    ItemGrid_Layout Accessory;
    TransactionButton_Layout RemoveButton;

    LAYOUT_FIELDS(Title, AmourScale, ArmourHighlightScale, ArmourDye, Armor, AccessoryScale, AccessoryHighlightScale,
                  AccessoryDye, Accessory, RemoveButton)
};

} // namespace sod
