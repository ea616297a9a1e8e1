#pragma once

namespace sod {

/// How many copies of each item journey mode asks for before it gives the item away.
class CreativeItemSacrificesCatalog {
public:
    static CreativeItemSacrificesCatalog& Instance();
    /// Reads the packaged table. An unknown amount in it is an error.
    void Initialize();
    void Read(std::string_view table);

    /// False, and 0, for an item that cannot be researched.
    bool TryGetSacrificeCountCapToUnlockInfiniteItems(int itemId, int& amountNeeded) const;
    const std::map<int, int>& SacrificeCountNeededByItemId() const { return _sacrificeCountNeededByItemId; }

private:
    std::map<int, int> _sacrificeCountNeededByItemId;
};

/// The item as which another is researched; mostly itself.
int GetResearchedItem(int itemId);

} // namespace sod
