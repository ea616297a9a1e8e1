/*
 * Gives the quick stack button of a chest page two forms, plain and horizontal, each with its own
 * full button layout.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ChestQuickStack_Layout : PageControllerLayoutDefinition<ChestQuickStack_Layout> {
    TransactionButton_Layout ChestQuickStack;
    TransactionButton_Layout ChestQuickStack_Horizontal;

    LAYOUT_FIELDS(ChestQuickStack, ChestQuickStack_Horizontal)
};

} // namespace sod
