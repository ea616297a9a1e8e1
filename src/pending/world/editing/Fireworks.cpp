/*
 * Launches rockets of two kinds, each from its own call, and returns no handle.
 */
#include "world/editing/Fireworks.h"

namespace sod::WorldGen {

void LaunchRocket(int, int, bool) {
    Pending();
}

void LaunchRocketSmall(int, int, bool) {
    Pending();
}

} // namespace sod::WorldGen
