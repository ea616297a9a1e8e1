/*
 * Holds the inventory sort button in two forms, plain and horizontal, so each can be placed on its
 * own.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct InventorySort_Layout : PageControllerLayoutDefinition<InventorySort_Layout> {
    TransactionButton_Layout InventorySort;
    TransactionButton_Layout InventorySort_Horizontal;

    LAYOUT_FIELDS(InventorySort, InventorySort_Horizontal)
};

} // namespace sod
