/*
 * Calls Pending() alike for either bool value and any cell.
 */
#include "world/objects/LandMine.h"

namespace sod {

void WorldGen::ExplodeMine(int, int, bool) {
    Pending();
}

} // namespace sod
