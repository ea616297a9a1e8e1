/*
 * Falling-block rules that answer false for any tile, so nothing is reported as spawned or
 * falling.
 */
#include "world/editing/FallingBlocks.h"

namespace sod::WorldGen {

bool SpawnFallingBlockProjectile(int, int, Tile, Tile, int) {
    Pending();
    return {};
}

bool BlockBelowMakesSandFall(int, int) {
    Pending();
    return {};
}

bool AllowsSandfall(Tile) {
    Pending();
    return {};
}

// Neither int reference is written; callers that did not initialise them would read indeterminate
// values.
void GetSandfallProjData(int, int&, int&) {
    Pending();
}

} // namespace sod::WorldGen
