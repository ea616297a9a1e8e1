/*
 * Calls Pending() in each function; only MossConversion hands back a result.
 */
#include "world/growth/Grass.h"

namespace sod::WorldGen {

void UpdateWorld_GrassGrowth(int, int, int, int, int, int, bool) {
    Pending();
}

// The result is 0 for any cell.
int MossConversion(int, int) {
    Pending();
    return {};
}

void SpreadDesertWalls(int, int, int) {
    Pending();
}

void GrowWeb(int, int) {
    Pending();
}

} // namespace sod::WorldGen
