/*
 * Populate and the resolver's constructor call Pending(); the database reference is not stored.
 */
#include "npc/loot/ItemDropDatabase.h"

namespace sod {

void ItemDropDatabase::Populate() {
    Pending();
}

ItemDropResolver::ItemDropResolver(ItemDropDatabase&) {
    Pending();
}

} // namespace sod
