/*
 * Calls Pending() and then answers false, whatever coordinates and flags are passed.
 */
#include "world/editing/PlaceTile.h"

namespace sod::WorldGen {

bool PlaceTile(int, int, int, bool, bool, int, int) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
