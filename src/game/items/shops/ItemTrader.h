#pragma once

namespace sod {

class Item;

/// A table of items that are exchanged for others.
class ItemTrader {
public:
    struct TradeOption {
        int TakingItemType = 0;
        int TakingItemStack = 0;
        int GivingITemType = 0;
        int GivingItemStack = 0;
    };

    static ItemTrader& ChlorophyteExtractinator();

    /// The first trade that the stack can pay for.
    bool TryGetTradeOption(const Item& item, TradeOption& option) const;
};

} // namespace sod
