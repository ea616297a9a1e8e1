/*
 * Calls Pending() in each function, none of which calls another.
 */
#include "world/growth/WorldUpdate.h"

namespace sod {

void WorldGen::UpdateWorld() {
    Pending();
}

// The rate is 1, not the 0 that `{}` would give, which would break a caller dividing by it.
int WorldGen::GetWorldUpdateRate() {
    Pending();
    return 1;
}

void WorldGen::dropMeteor() {
    Pending();
}

} // namespace sod
