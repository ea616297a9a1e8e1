/*
 * Local counts read as 0 for any item, even after SetSacrificeCountDirectly, which stores nothing.
 */
#include "game/creative/ItemsSacrificedUnlocksTracker.h"

namespace sod {

int ItemsSacrificedUnlocksTracker::GetLocalSacrificeCount(int) {
    Pending();
    return {};
}

void ItemsSacrificedUnlocksTracker::SetSacrificeCountDirectly(const std::string&, int) {
    Pending();
}

} // namespace sod
