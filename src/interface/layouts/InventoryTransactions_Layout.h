/*
 * Holds the buttons for acting on an inventory item, such as selling, opening, equipping or
 * depositing. The sell value has a second text for controllers, so its place can differ from the
 * one used with the plain sell button.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct InventoryTransactions_Layout : PageControllerLayoutDefinition<InventoryTransactions_Layout> {
    TransactionButton_Layout SellButton;
    String_Layout SellValue;
    String_Layout ControllerSellValue;
    TransactionButton_Layout OpenButton;
    TransactionButton_Layout UseButton;
    TransactionButton_Layout EquipButton;
    TransactionButton_Layout DepositButton;
    TransactionButton_Layout PlaceHatButton;
    TransactionButton_Layout PlaceDollButton;

    LAYOUT_FIELDS(SellButton, SellValue, ControllerSellValue, OpenButton, UseButton, EquipButton, DepositButton,
                  PlaceHatButton, PlaceDollButton)
};

} // namespace sod
