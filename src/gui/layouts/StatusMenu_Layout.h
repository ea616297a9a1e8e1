/*
 * Lays out a plain status screen with a message and a game tip, and no buttons.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/String_Layout.h"

namespace sod {

struct StatusMenu_Layout : SingleLayoutDefinition<StatusMenu_Layout> {
    StringButton_Layout Status;
    String_Layout GameTip;

    LAYOUT_FIELDS(Status, GameTip)
};

} // namespace sod
