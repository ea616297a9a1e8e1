/*
 * Finds no trade for any item and leaves the option unwritten.
 */
#include "game/items/shops/ItemTrader.h"

namespace sod {

bool ItemTrader::TryGetTradeOption(const Item&, TradeOption&) const {
    Pending();
    return false;
}

ItemTrader& ItemTrader::ChlorophyteExtractinator() {
    Pending();
    // All callers share this trader, built on first use.
    static ItemTrader trader;
    return trader;
}

} // namespace sod
