/*
 * Lays out the notice for a disconnected controller as two sets of parts: a backing, status and
 * searching icon, and a second set, prefixed Switch, that has its own version of each and a
 * configure button as well.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/Panel_Layout.h"
#include "gui/widgets/String_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct ControllerDisconnected_Layout : SingleLayoutDefinition<ControllerDisconnected_Layout> {
    Panel_Layout Greyout;
    Panel_Layout Backing;
    StringButton_Layout Status;
    Button_Layout SearchingIcon;
    Panel_Layout SwitchBacking;
    String_Layout SwitchStatus;
    TransactionButton_Layout SwitchConfigure;
    Button_Layout SwitchSearchingIcon;

    // All eight fields are listed, the Switch set included, so neither set can be extended above
    // without a change here.
    LAYOUT_FIELDS(Greyout, Backing, Status, SearchingIcon, SwitchBacking, SwitchStatus, SwitchConfigure,
                  SwitchSearchingIcon)
};

} // namespace sod
