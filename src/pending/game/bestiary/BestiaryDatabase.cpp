/*
 * Answers bestiary queries with one shared fallback entry and no known creatures; populating and
 * merging only call Pending().
 */
#include "game/bestiary/BestiaryDatabase.h"

namespace sod {

BestiaryEntry& BestiaryDatabase::FindEntryByNPCID(int) {
    Pending();
    // The same member is returned for every ID, so a change made through one result shows in the
    // next.
    return _trashEntry;
}

List<std::shared_ptr<IBestiaryInfoElement>>
BestiaryDatabaseNPCsPopulator::CommonTags::GetCommonInfoElementsForFilters() {
    Pending();
    return {};
}

void BestiaryDatabase::Merge(const ItemDropDatabase&) {
    Pending();
}

int BestiaryDatabase::EntryCount() const {
    Pending();
    // Together with the zero known entries, this gives a completion ratio of 0/1, with no division
    // by zero.
    return 1;
}

bool BestiaryDatabase::IsKnown(int) const {
    Pending();
    return false;
}

int BestiaryDatabase::CountKnownEntries() const {
    Pending();
    return {};
}

void BestiaryDatabaseNPCsPopulator::Populate(BestiaryDatabase&) {
    Pending();
}

void BestiaryDatabaseNPCsPopulator::AddDropOverrides(BestiaryDatabase&) {
    Pending();
}

} // namespace sod
