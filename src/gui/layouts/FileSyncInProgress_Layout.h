/*
 * Lays out the notice for a file sync in progress: a greyed-out screen, a backing, a status
 * message and a searching icon, with no button.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/Panel_Layout.h"

namespace sod {

struct FileSyncInProgress_Layout : SingleLayoutDefinition<FileSyncInProgress_Layout> {
    Panel_Layout Greyout;
    Panel_Layout Backing;
    StringButton_Layout Status;
    Button_Layout SearchingIcon;

    LAYOUT_FIELDS(Greyout, Backing, Status, SearchingIcon)
};

} // namespace sod
