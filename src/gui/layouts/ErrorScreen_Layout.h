/*
 * Lays out the error screen as a status message and a button to go back.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct ErrorScreen_Layout : SingleLayoutDefinition<ErrorScreen_Layout> {
    StringButton_Layout Status;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Status, Back)
};

} // namespace sod
