/*
 * Describes the achievements screen as plain data. `Achievements_Layout` holds the frame of the
 * screen, the scrolling grid, the parts of one entry and the filter buttons, while
 * `AchievementIcon` groups what is needed to cut an icon out of a sheet and put a border around
 * it. The icon is embedded by value as `ItemIcon`, so its settings travel with the screen's.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Has no layout base of its own because it is only a part of another layout, yet it lists its
// fields in the same way.
struct AchievementIcon {
    std::string SpriteTextureID;
    std::string BorderTextureID;
    Panel_Layout Backing;
    // Both sizes start at 0, so they need real values before a cell can be cut from the sheet.
    int SpriteIconSize = 0;
    int SpriteIconSizeWithSpace = 0;
    int SpriteIconsPerRow = 8;
    Vector2 BorderLocation;
    Vector2 IconLocation;
    float IconScale = 1;

    LAYOUT_FIELDS(SpriteTextureID, BorderTextureID, Backing, SpriteIconSize, SpriteIconSizeWithSpace, SpriteIconsPerRow,
                  BorderLocation, IconLocation, IconScale)
};

struct Achievements_Layout : SingleLayoutDefinition<Achievements_Layout> {
    Panel_Layout Backing;
    DraggableItemGrid_Layout AchievementsGrid;
    StringButton_Layout Title;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    TransactionButton_Layout Back;
    // The entry's parts exist once and not per achievement. Plain and selected looks are separate
    // fields, so each can be styled without touching the other.
    Panel_Layout ItemBacking;
    Panel_Layout ItemSelectedBacking;
    Button_Layout ItemDivider;
    String_Layout ItemName;
    String_Layout ItemNameCompleted;
    Panel_Layout ItemNameDivider;
    String_Layout ItemDescription;
    int ItemDescWidth = 340;
    AchievementIcon ItemIcon;
    Vector2 ItemCatIconsPosition;
    float ItemCatIconsScale = 1;
    String_Layout ProgressNumbers;
    ProgressBar_Layout ProgressBar;
    Panel_Layout ItemInnerPanelTop;
    Panel_Layout ItemSelectedInnerPanelTop;
    Panel_Layout ItemInnerPanelBottom;
    Panel_Layout ItemSelectedInnerPanelBottom;
    Panel_Layout CategoryDivider;
    Vector2 InGameWindowShift;
    TransactionButton_Layout Filters;
    Panel_Layout FiltersBacking;
    TransactionButton_Layout Slayer;
    TransactionButton_Layout Collector;
    TransactionButton_Layout Explorer;
    TransactionButton_Layout Challenger;

    // Follows the order of declaration, with the nested icon as a single entry.
    LAYOUT_FIELDS(Backing, AchievementsGrid, Title, MenuDivider, MenuDivider2, Back, ItemBacking, ItemSelectedBacking,
                  ItemDivider, ItemName, ItemNameCompleted, ItemNameDivider, ItemDescription, ItemDescWidth, ItemIcon,
                  ItemCatIconsPosition, ItemCatIconsScale, ProgressNumbers, ProgressBar, ItemInnerPanelTop,
                  ItemSelectedInnerPanelTop, ItemInnerPanelBottom, ItemSelectedInnerPanelBottom, CategoryDivider,
                  InGameWindowShift, Filters, FiltersBacking, Slayer, Collector, Explorer, Challenger)
};

} // namespace sod
