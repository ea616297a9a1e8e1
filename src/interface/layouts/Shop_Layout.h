/*
 * Describes the shop page: its title, item grids, savings, costs and buy button. The grid and the
 * bartender's item order each come in a plain and a horizontal form.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct Shop_Layout : PageControllerLayoutDefinition<Shop_Layout> {
    String_Layout Title;
    float ItemScale = 0.75f;
    ItemGrid_Layout ShopGrid;
    ItemGrid_Layout ShopGridHorizontal;
    Panel_Layout SavingsBacking;
    String_Layout Savings;
    // The four defaults step 10 to the right each time while the height alternates between 60 and
    // 50, which sets the icons in a zigzag.
    Vector2 Savings1IconOffset{10, 60};
    Vector2 Savings2IconOffset{20, 50};
    Vector2 Savings3IconOffset{30, 60};
    Vector2 Savings4IconOffset{40, 50};
    String_Layout SavingsTitle;
    String_Layout Cost;
    String_Layout ControllerCost;
    String_Layout OtherCurrencyCost;
    TransactionButton_Layout BuyButton;
    float SlotMultiPurchaseDelay = 1;
    // The order is a list of numbers, empty by default, and the horizontal form has its own, so a
    // change to one is not carried to the other.
    List<int> BartenderShopOrder;
    List<int> BartenderShopOrderHorizontal;

    LAYOUT_FIELDS(Title, ItemScale, ShopGrid, ShopGridHorizontal, SavingsBacking, Savings, Savings1IconOffset,
                  Savings2IconOffset, Savings3IconOffset, Savings4IconOffset, SavingsTitle, Cost, ControllerCost,
                  OtherCurrencyCost, BuyButton, SlotMultiPurchaseDelay, BartenderShopOrder,
                  BartenderShopOrderHorizontal)
};

} // namespace sod
