#pragma once

namespace sod {

class ItemDropDatabase;

class IBestiaryInfoElement;

/// One creature's page.
class BestiaryEntry {
public:
    List<std::shared_ptr<IBestiaryInfoElement>> Info;
};

class BestiaryDatabase {
public:
    /// An empty entry for a creature that has none.
    BestiaryEntry& FindEntryByNPCID(int npcNetId);

    void Merge(const ItemDropDatabase& drops);
    int EntryCount() const;
    int CountKnownEntries() const;
    /// Anything at all has been learnt about the creature.
    bool IsKnown(int npcNetId) const;

private:
    BestiaryEntry _trashEntry;
};

namespace BestiaryDatabaseNPCsPopulator::CommonTags {

/// The biomes, times and events, in the order of the filter grid.
List<std::shared_ptr<IBestiaryInfoElement>> GetCommonInfoElementsForFilters();

} // namespace BestiaryDatabaseNPCsPopulator::CommonTags

namespace BestiaryDatabaseNPCsPopulator {

void Populate(BestiaryDatabase& database);
void AddDropOverrides(BestiaryDatabase& database);

} // namespace BestiaryDatabaseNPCsPopulator

namespace Main {

inline std::shared_ptr<BestiaryDatabase> BestiaryDB;

} // namespace Main

} // namespace sod
