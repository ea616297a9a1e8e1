/*
 * Holds the look and timing of achievement notices: a backing, title and icon, with the spacing,
 * duration and order of several at once.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct AchievementToast_Layout : SingleLayoutDefinition<AchievementToast_Layout> {
    Panel_Layout achievementBacking;
    String_Layout achievementTitle;
    StringButton_Layout achievementIcon;
    // These values apply until a layout supplies others.
    int ToastsSpacing = 10;
    int ToastsTime = 300;
    bool ReverseOrder = false;

    LAYOUT_FIELDS(achievementBacking, achievementTitle, achievementIcon, ToastsSpacing, ToastsTime, ReverseOrder)
};

} // namespace sod
