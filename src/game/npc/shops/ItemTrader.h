#pragma once

#include "base/core/List.h"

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

        bool WillTradeFor(int offeredItemType, int offeredItemStack) const {
            return offeredItemType == TakingItemType && offeredItemStack >= TakingItemStack;
        }
    };

    static ItemTrader& ChlorophyteExtractinator();

    void AddOption_OneWay(int takingItemType, int takingItemStack, int givingItemType, int givingItemStack);
    void AddOption_Interchangable(int itemType1, int itemType2);
    void AddOption_CyclicLoop(std::initializer_list<int> typesInOrder);
    void AddOption_FromAny(int givingItemType, std::initializer_list<int> takingItemTypes);

    /// The first trade that the stack can pay for.
    bool TryGetTradeOption(const Item& item, TradeOption& option) const;

private:
    List<TradeOption> _options;
};

} // namespace sod
