/*
 * Describes a status screen with two parts: a status button with text, and a game tip.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct StatusMenu_Layout : SingleLayoutDefinition<StatusMenu_Layout> {
    StringButton_Layout Status;
    String_Layout GameTip;

    LAYOUT_FIELDS(Status, GameTip)
};

} // namespace sod
