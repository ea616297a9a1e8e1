/*
 * Calls Pending and returns false, leaving its seven arguments unread.
 */
#include "worldgen/structures/BuriedChests.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

bool AddBuriedChest(int, int, int, bool, int, bool, int) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
