/*
 * Describes how achievement toasts look, how far apart they sit, how long they stay and whether
 * their order is reversed.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/Panel_Layout.h"
#include "gui/widgets/String_Layout.h"

namespace sod {

struct AchievementToast_Layout : SingleLayoutDefinition<AchievementToast_Layout> {
    Panel_Layout achievementBacking;
    String_Layout achievementTitle;
    StringButton_Layout achievementIcon;
    int ToastsSpacing = 10;
    int ToastsTime = 300;
    bool ReverseOrder = false;

    // Names all six fields in the order they are declared; a field added above has to be added
    // here too to be in the list.
    LAYOUT_FIELDS(achievementBacking, achievementTitle, achievementIcon, ToastsSpacing, ToastsTime, ReverseOrder)
};

} // namespace sod
