/*
 * Returns false for every item and leaves the TradeOption reference unwritten.
 */
#include "items/shops/ItemTrader.h"

namespace sod {

bool ItemTrader::TryGetTradeOption(const Item&, TradeOption&) const {
    Pending();
    return false;
}

} // namespace sod
