/*
 * Clears a two by two block: for (10, 20), columns 9 and 10 in rows 19 and 20.
 */
#include "unwired/game/worldgen/toolkit/ClearChestLocation.h"

#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::WorldUtils {

void ClearChestLocation(int x, int y) {
    ClearTile(x, y, true);
    ClearTile(x - 1, y, true);
    ClearTile(x, y - 1, true);
    ClearTile(x - 1, y - 1, true);
}

} // namespace sod::WorldUtils
