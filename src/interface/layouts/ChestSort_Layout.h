/*
 * Gives the sort button of a chest page a plain and a horizontal form, each laid out
 * independently.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ChestSort_Layout : PageControllerLayoutDefinition<ChestSort_Layout> {
    TransactionButton_Layout ChestSort;
    TransactionButton_Layout ChestSort_Horizontal;

    LAYOUT_FIELDS(ChestSort, ChestSort_Horizontal)
};

} // namespace sod
