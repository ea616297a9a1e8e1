/*
 * Describes a connection status screen: two texts drawn as string buttons, an icon for the search
 * and a button to cancel.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct NetPlayStatusMenu_Layout : SingleLayoutDefinition<NetPlayStatusMenu_Layout> {
    StringButton_Layout Status;
    StringButton_Layout ServerStatus;
    Button_Layout SearchingIcon;
    TransactionButton_Layout Cancel;

    LAYOUT_FIELDS(Status, ServerStatus, SearchingIcon, Cancel)
};

} // namespace sod
