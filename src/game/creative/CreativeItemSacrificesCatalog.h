#pragma once

namespace sod {

class CreativeItemSacrificesCatalog {
public:
    static CreativeItemSacrificesCatalog& Instance();
    void Initialize();

    bool TryGetSacrificeCountCapToUnlockInfiniteItems(int itemId, int& amountNeeded) const;
};

} // namespace sod
