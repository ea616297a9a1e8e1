/*
 * Lays out the network play status screen: two status messages, one of them for the server, a
 * searching icon and a cancel button.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct NetPlayStatusMenu_Layout : SingleLayoutDefinition<NetPlayStatusMenu_Layout> {
    StringButton_Layout Status;
    StringButton_Layout ServerStatus;
    Button_Layout SearchingIcon;
    TransactionButton_Layout Cancel;

    LAYOUT_FIELDS(Status, ServerStatus, SearchingIcon, Cancel)
};

} // namespace sod
