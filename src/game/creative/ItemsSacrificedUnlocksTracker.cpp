/*
 * Keeps a character's research counts in two maps: one by persistent id, which is what gets saved,
 * and one by item id, which answers lookups. Items that GetResearchedItem leads to the same id
 * share one count. Changes write both maps through SetCount and the cache, and raise LastEditId so
 * that a reader can tell its copy is stale. `_saveLock` keeps Save from walking the saved map
 * while it is being altered.
 */
#include "game/creative/ItemsSacrificedUnlocksTracker.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "game/creative/CreativeItemSacrificesCatalog.h"
#include "game/items/samples/ItemNames.h"

namespace sod {

int ItemsSacrificedUnlocksTracker::GetSacrificeCount(int itemId) const {
    const auto entry = _sacrificesCountByItemIdCache.find(GetResearchedItem(itemId));
    // An item never researched has no entry and counts as 0.
    return entry != _sacrificesCountByItemIdCache.end() ? entry->second : 0;
}

bool ItemsSacrificedUnlocksTracker::TryGetSacrificeNumbers(int itemId, int& amountWeHave,
                                                           int& amountNeededTotal) const {
    const bool canBeResearched = CreativeItemSacrificesCatalog::Instance().TryGetSacrificeCountCapToUnlockInfiniteItems(
        itemId, amountNeededTotal);
    amountWeHave = canBeResearched ? GetSacrificeCount(itemId) : 0;
    return canBeResearched;
}

// Adds to the list without emptying it. If 100 are needed, a count of 100 is listed and 99 is not;
// an item without an entry in the catalog is passed over.
void ItemsSacrificedUnlocksTracker::FillListOfItemsThatCanBeObtainedInfinitely(List<int>& toObtain) const {
    const std::map<int, int>& needed = CreativeItemSacrificesCatalog::Instance().SacrificeCountNeededByItemId();
    for (const auto& [itemId, count] : _sacrificesCountByItemIdCache) {
        if (const auto entry = needed.find(itemId); entry != needed.end() && count >= entry->second) {
            toObtain.Add(itemId);
        }
    }
}

void ItemsSacrificedUnlocksTracker::RegisterItemSacrifice(int itemId, int amount) {
    const int researched = GetResearchedItem(itemId);
    const auto name = ContentSamples::ItemPersistentIdsByNetIds.find(researched);
    if (name == ContentSamples::ItemPersistentIdsByNetIds.end()) {
        // Without a persistent id the count could not be saved, so the cache is left alone too.
        return;
    }
    // A negative amount can bring the count down to 0 but no lower.
    const int count = Clamp(GetSacrificeCount(researched) + amount, 0, POSITIVE_SACRIFICE_COUNT_CAP);
    SetCount(name->second, count);
    _sacrificesCountByItemIdCache[researched] = count;
    LastEditId++;
}

void ItemsSacrificedUnlocksTracker::SetSacrificeCountDirectly(const std::string& persistentId, int sacrificeCount) {
    const int count = Clamp(sacrificeCount, 0, POSITIVE_SACRIFICE_COUNT_CAP);
    SetCount(persistentId, count);
    // An unknown name is still kept for saving. Lookups go by item id and see no change, so
    // LastEditId stays as it is.
    if (const auto id = ContentSamples::ItemNetIdsByPersistentIds.find(persistentId);
        id != ContentSamples::ItemNetIdsByPersistentIds.end()) {
        _sacrificesCountByItemIdCache[id->second] = count;
        LastEditId++;
    }
}

// Holds the lock for this one assignment. Callers do not hold it, and update the cache outside it.
void ItemsSacrificedUnlocksTracker::SetCount(const std::string& persistentId, int count) {
    const std::scoped_lock lock(_saveLock);
    _sacrificeCountByItemPersistentId[persistentId] = count;
}

void ItemsSacrificedUnlocksTracker::Reset() {
    const std::scoped_lock lock(_saveLock);
    _sacrificeCountByItemPersistentId.clear();
    _sacrificesCountByItemIdCache.clear();
    LastEditId++;
}

void ItemsSacrificedUnlocksTracker::Save(BinaryWriter& writer) const {
    // Held for the whole walk, so that the number written first matches the entries that follow.
    const std::scoped_lock lock(_saveLock);
    writer.WriteInt32(ToInt(_sacrificeCountByItemPersistentId.size()));
    for (const auto& [persistentId, count] : _sacrificeCountByItemPersistentId) {
        writer.WriteString(persistentId);
        writer.WriteInt32(count);
    }
}

// Adds to what is already there, so Reset has to come first when another character's counts may
// remain. A number of zero or less reads no entries.
void ItemsSacrificedUnlocksTracker::Load(BinaryReader& reader) {
    for (int left = reader.ReadInt32(); left > 0; left--) {
        std::string persistentId = reader.ReadString();
        const int count = reader.ReadInt32();
        if (const auto id = ContentSamples::ItemNetIdsByPersistentIds.find(persistentId);
            id != ContentSamples::ItemNetIdsByPersistentIds.end()) {
            const int researched = GetResearchedItem(id->second);
            _sacrificesCountByItemIdCache[researched] = count;
            if (const auto name = ContentSamples::ItemPersistentIdsByNetIds.find(researched);
                name != ContentSamples::ItemPersistentIdsByNetIds.end()) {
                // Saves the count under the researched item's own name from now on. A name that is
                // not known skips all this and is kept as read, so the next save still holds it.
                persistentId = name->second;
            }
        }
        SetCount(persistentId, count);
    }
}

} // namespace sod
