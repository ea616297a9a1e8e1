/*
 * Calls Pending() and then answers false for any pair of coordinates.
 */
#include "world/growth/OceanDepths.h"

namespace sod {

bool WorldGen::oceanDepths(int, int) {
    Pending();
    return {};
}

} // namespace sod
