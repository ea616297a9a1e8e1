/*
 * Sets the lowest ocean row 40 below the midpoint of worldSurface and rockLayer: 300 and 500 give
 * 440.
 */
#include "game/world/growth/OceanDepths.h"

#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"

namespace sod::WorldGen {

double oceanLevel() {
    return (Main::worldSurface + Main::rockLayer) / 2 + 40;
}

bool oceanDepths(int x, int y) {
    return y <= oceanLevel() && (x < beachDistance || x > Main::maxTilesX - beachDistance);
}

} // namespace sod::WorldGen
