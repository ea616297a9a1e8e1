/*
 * Calls Pending and returns false, leaving both numbers unread.
 */
#include "worldgen/structures/Pyramid.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

bool Pyramid(int, int) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
