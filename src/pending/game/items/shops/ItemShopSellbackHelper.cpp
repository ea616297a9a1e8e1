/*
 * Reports an amount of 0 for any item, including one just passed to Add.
 */
#include "game/items/shops/ItemShopSellbackHelper.h"

namespace sod {

int ItemShopSellbackHelper::GetAmount(const Item&) const {
    Pending();
    return 0;
}

void ItemShopSellbackHelper::Clear() {
    Pending();
}

void ItemShopSellbackHelper::Add(const Item&) {
    Pending();
}

} // namespace sod
