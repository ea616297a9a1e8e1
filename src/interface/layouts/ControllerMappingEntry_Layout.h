#pragma once

#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The tabs of the screens that rebind buttons and keys.
enum class MappingCategory {
    GeneralSettings,
    Exploration,
    Fighting,
    Miscellaneous,
    UI,
    Chest,
    Equipment,
    Multiplayer,
    ShopCraft,
    Map
};
LAYOUT_ENUM(MappingCategory, GeneralSettings, Exploration, Fighting, Miscellaneous, UI, Chest, Equipment, Multiplayer,
            ShopCraft, Map)

/// The tab that lists something, and its place there.
struct MappingSetting {
    MappingCategory Category = MappingCategory::Exploration;
    int SortOrder = 0;

    LAYOUT_FIELDS(Category, SortOrder)
};

/// One row of a list of bindings.
struct ControllerMappingEntry_Layout {
    TransactionButton_Layout PulldownButton;
    String_Layout PulldownTitle;
    Panel_Layout PulldownGreyout;
    TransactionButton_Layout Action;
    TransactionButton_Layout ActionMultiple;
    String_Layout Unbound;
    TransactionButton_Layout Cancel;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(PulldownButton, PulldownTitle, PulldownGreyout, Action, ActionMultiple, Unbound, Cancel,
                  ElementSpacing)
};

} // namespace sod
