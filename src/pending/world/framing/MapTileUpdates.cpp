/*
 * Calls Pending() and answers false from both bool functions, neither of which triggers
 * PerformCachedMapTileUpdates.
 */
#include "world/framing/MapTileUpdates.h"

namespace sod::WorldGen {

bool CacheUpdateMapTile(int, int) {
    Pending();
    return {};
}

void PerformCachedMapTileUpdates() {
    Pending();
}

bool UpdateMapTile(int, int, bool) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
