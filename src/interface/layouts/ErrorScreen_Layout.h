/*
 * Lays out the error screen: a status text and a back button, both carried in the field list.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ErrorScreen_Layout : SingleLayoutDefinition<ErrorScreen_Layout> {
    StringButton_Layout Status;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Status, Back)
};

} // namespace sod
