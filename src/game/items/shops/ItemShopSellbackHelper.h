#pragma once

namespace sod {

class Item;

/// What the current user has bought from the open shop: `Main::shopSellbackHelper()`.
class ItemShopSellbackHelper {
public:
    /// How many of the same kind and prefix were bought.
    int GetAmount(const Item& item) const;

    void Clear();

    void Add(const Item& item);
};

} // namespace sod
