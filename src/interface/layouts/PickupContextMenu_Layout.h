/*
 * Describes the buttons for throwing, trashing and depositing an item, each in a left and a right
 * version so that the sides can be placed separately.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct PickupContextMenu_Layout : SingleLayoutDefinition<PickupContextMenu_Layout> {
    TransactionButton_Layout LeftThrow;
    TransactionButton_Layout LeftTrash;
    TransactionButton_Layout LeftDeposit;
    TransactionButton_Layout RightThrow;
    TransactionButton_Layout RightTrash;
    TransactionButton_Layout RightDeposit;

    LAYOUT_FIELDS(LeftThrow, LeftTrash, LeftDeposit, RightThrow, RightTrash, RightDeposit)
};

} // namespace sod
