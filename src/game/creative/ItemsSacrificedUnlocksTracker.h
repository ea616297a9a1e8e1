#pragma once

#include "base/core/List.h"

#include <mutex>

namespace sod {

class BinaryReader;
class BinaryWriter;

/// How many copies of each item a character has given up for research.
class ItemsSacrificedUnlocksTracker {
public:
    static constexpr int POSITIVE_SACRIFICE_COUNT_CAP = 9999;

    int GetSacrificeCount(int itemId) const;
    /// False, and zeros, for an item that cannot be researched.
    bool TryGetSacrificeNumbers(int itemId, int& amountWeHave, int& amountNeededTotal) const;
    /// Adds the items of which the character has given up enough.
    void FillListOfItemsThatCanBeObtainedInfinitely(List<int>& toObtain) const;

    void RegisterItemSacrifice(int itemId, int amount);
    /// Takes a count over from the server.
    void SetSacrificeCountDirectly(const std::string& persistentId, int sacrificeCount);
    void Reset();
    void MarkContentsDirty() { LastEditId++; }

    /// May run on another thread than the research.
    void Save(BinaryWriter& writer) const;
    void Load(BinaryReader& reader);

    /// Changes with the counts, so that lists of items know when to rebuild.
    int LastEditId = 0;

private:
    void SetCount(const std::string& persistentId, int count);

    /// What is saved. Items that this version of the game lacks keep their counts.
    std::map<std::string, int> _sacrificeCountByItemPersistentId;
    mutable std::mutex _saveLock;
    std::map<int, int> _sacrificesCountByItemIdCache;
};

} // namespace sod
