/*
 * Calls Pending and returns false, leaving its five numbers unread.
 */
#include "worldgen/structures/Piles.h"

#include "common/core/Pending.h"

namespace sod {

bool WorldGen::PlaceSmallPile(int, int, int, int, int) {
    Pending();
    return false;
}

} // namespace sod
