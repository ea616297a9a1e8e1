/*
 * Lays out the notice for a disconnected controller: a greyed screen with a backing, a status and
 * a searching icon.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ControllerDisconnected_Layout : SingleLayoutDefinition<ControllerDisconnected_Layout> {
    Panel_Layout Greyout;
    Panel_Layout Backing;
    StringButton_Layout Status;
    Button_Layout SearchingIcon;
    // The Switch fields form a second set with their own backing, status and searching icon, and
    // only this set has a configure button.
    Panel_Layout SwitchBacking;
    String_Layout SwitchStatus;
    TransactionButton_Layout SwitchConfigure;
    Button_Layout SwitchSearchingIcon;

    LAYOUT_FIELDS(Greyout, Backing, Status, SearchingIcon, SwitchBacking, SwitchStatus, SwitchConfigure,
                  SwitchSearchingIcon)
};

} // namespace sod
