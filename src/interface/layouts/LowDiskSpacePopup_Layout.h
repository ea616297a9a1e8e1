/*
 * Groups the low disk space message with its Cancel and Continue buttons in one single-instance
 * record.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct LowDiskSpacePopup_Layout : SingleLayoutDefinition<LowDiskSpacePopup_Layout> {
    StringButton_Layout Status;
    TransactionButton_Layout Cancel;
    TransactionButton_Layout Continue;

    LAYOUT_FIELDS(Status, Cancel, Continue)
};

} // namespace sod
