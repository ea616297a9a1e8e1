/*
 * Calls Pending and leaves the two numbers it is given unread.
 */
#include "worldgen/structures/Dungeon.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

void MakeDungeon(int, int) {
    Pending();
}

} // namespace sod::WorldGen
