/*
 * Calls Pending() and returns nothing; the reference outputs of the two drop functions stay as the
 * caller set them.
 */
#include "world/growth/TreeDrops.h"

namespace sod::WorldGen {

void ShakeTree(int, int) {
    Pending();
}

void KillTile_GetTreeDrops(int, int, Tile, bool&, int&, int&) {
    Pending();
}

void SetGemTreeDrops(int, int, Tile, int&, int&) {
    Pending();
}

} // namespace sod::WorldGen
