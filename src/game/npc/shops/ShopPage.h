// How the open shop's page is laid out, for the merchant whose wares have places of their own.
#pragma once

#include "base/core/List.h"

namespace sod {

struct ShopPageLayout {
    /// Wide, with ten wares to a row.
    bool isHorizontal = true;
    /// For each place on the page, the slot whose ware belongs there. Empty for the slots' own order.
    List<int> tavernOrder;
};

namespace Main {

/// Set by the interface; null while there is none.
inline ShopPageLayout (*DescribeShopPage)() = nullptr;

} // namespace Main

} // namespace sod
