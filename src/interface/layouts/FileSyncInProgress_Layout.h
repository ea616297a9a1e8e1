/*
 * Lays out the notice for a file sync in progress: a greyout, a backing panel, a status text and a
 * searching icon.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"

namespace sod {

struct FileSyncInProgress_Layout : SingleLayoutDefinition<FileSyncInProgress_Layout> {
    Panel_Layout Greyout;
    Panel_Layout Backing;
    StringButton_Layout Status;
    Button_Layout SearchingIcon;

    LAYOUT_FIELDS(Greyout, Backing, Status, SearchingIcon)
};

} // namespace sod
