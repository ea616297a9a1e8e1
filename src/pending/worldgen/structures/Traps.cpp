/*
 * Both functions call Pending and leave their numbers unread; placeLavaTrap also returns false.
 */
#include "worldgen/structures/Traps.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

bool placeLavaTrap(int, int) {
    Pending();
    return false;
}

void PlaceStatueTrap(int, int) {
    Pending();
}

} // namespace sod::WorldGen
