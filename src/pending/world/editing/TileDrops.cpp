/*
 * Calls Pending() ahead of any result, with no drop function relying on another.
 */
#include "world/editing/TileDrops.h"

namespace sod::WorldGen {

// Callers should initialise the four int& arguments, since this body assigns none of them.
void KillTile_GetItemDrops(int, int, Tile, int&, int&, int&, int&, bool) {
    Pending();
}

bool KillTile_ShouldDropSeeds(int, int) {
    Pending();
    return {};
}

// A reference return has no empty value to hand back, so control that gets past Pending() leaves
// by std::logic_error instead.
Player& GetPlayerForTile(int, int) {
    Pending();
    throw std::logic_error("not built");
}

void DropDoorItem(int, int, int) {
    Pending();
}

} // namespace sod::WorldGen
