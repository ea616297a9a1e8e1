/*
 * Describes a notification made of a backing and a join text, with a display time that starts at
 * 0.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct PressToJoinNotification_Layout : SingleLayoutDefinition<PressToJoinNotification_Layout> {
    Panel_Layout Backing;
    String_Layout JoinText;
    float DisplayTime = 0;

    LAYOUT_FIELDS(Backing, JoinText, DisplayTime)
};

} // namespace sod
