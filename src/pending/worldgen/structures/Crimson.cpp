/*
 * Both functions just call Pending; the first leaves its two numbers unread.
 */
#include "worldgen/structures/Crimson.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

void CrimStart(int, int) {
    Pending();
}

void CrimPlaceHearts() {
    Pending();
}

} // namespace sod::WorldGen
