#include "game/net/InterfaceRequests.h"

namespace sod::NetRequests {

void ShowPing(Vector2) {
    Pending();
}

void SpawnSkyEntity(int, SkyEntityType, int) {
    Pending();
}

} // namespace sod::NetRequests
