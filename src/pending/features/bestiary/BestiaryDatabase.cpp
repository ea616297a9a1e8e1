/*
 * Bestiary lookups that call Pending and return placeholders: a shared entry or an empty list.
 */
#include "features/bestiary/BestiaryDatabase.h"

namespace sod {

BestiaryEntry& BestiaryDatabase::FindEntryByNPCID(int) {
    Pending();
    // Returning a reference requires a real object, so every id gets this same entry and changes
    // made through it show up in later lookups.
    return _trashEntry;
}

List<std::shared_ptr<IBestiaryInfoElement>>
BestiaryDatabaseNPCsPopulator::CommonTags::GetCommonInfoElementsForFilters() {
    Pending();
    return {};
}

} // namespace sod
