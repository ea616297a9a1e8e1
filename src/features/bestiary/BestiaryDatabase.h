#pragma once

namespace sod {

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

private:
    BestiaryEntry _trashEntry;
};

namespace BestiaryDatabaseNPCsPopulator::CommonTags {

/// The biomes, times and events, in the order of the filter grid.
List<std::shared_ptr<IBestiaryInfoElement>> GetCommonInfoElementsForFilters();

} // namespace BestiaryDatabaseNPCsPopulator::CommonTags

} // namespace sod
