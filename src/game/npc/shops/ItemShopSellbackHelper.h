#pragma once

#include "base/core/List.h"

namespace sod {

class Item;

/// What the current user has bought from the open shop, which takes it back at the full price:
/// `Main::shopSellbackHelper()`.
class ItemShopSellbackHelper {
public:
    void Add(const Item& item);
    /// How many of the same kind and prefix were bought.
    int GetAmount(const Item& item) const;
    /// Forgets as many as the stack has, and tells how many of them were known.
    int Remove(const Item& item);
    void Clear() { _memos.Clear(); }

private:
    struct ItemMemo {
        int itemNetID;
        int itemPrefix;
        int stack;
    };

    int Find(const Item& item) const;

    List<ItemMemo> _memos;
};

} // namespace sod
