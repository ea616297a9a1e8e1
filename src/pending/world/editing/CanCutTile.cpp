/*
 * Refuses cutting at any position and in any context, as no argument is read.
 */
#include "world/editing/CanCutTile.h"

namespace sod::WorldGen {

bool CanCutTile(int, int, TileCuttingContext) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
