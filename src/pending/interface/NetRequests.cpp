/*
 * Accepts a sky entity spawn request without using its arguments.
 */
#include "game/net/InterfaceRequests.h"

namespace sod::NetRequests {

void SpawnSkyEntity(int, SkyEntityType, int) {
    Pending();
}

} // namespace sod::NetRequests
