/*
 * Tells whether a cell counts as underground by trying its depth first, then its wall, then how
 * solid a strip of tiles 80 rows above it is.
 */
#include "game/world/growth/Underground.h"

#include "content/ids/WallID.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::WorldGen {

bool checkUnderground(int x, int y) {
    constexpr int kRoofWidth = 120;
    constexpr int kRoofRows = 3;
    constexpr int kRoofHeight = 80;
    if (y > Main::worldSurface + kRoofHeight) {
        return true;
    }
    if (y < Main::worldSurface / 2) {
        return false;
    }
    if (Main::tile(x, y).wall() != WallID::None) {
        return true;
    }

    // The strip is centred on x, but slides inward near the world's edges.
    const int left = Min(Max(x - kRoofWidth / 2, 0), Main::maxTilesX - kRoofWidth - 1);
    int solid = 0;
    for (int column = left; column < left + kRoofWidth; column++) {
        for (int row = 0; row < kRoofRows; row++) {
            solid += SolidTile(column, y - kRoofHeight + row) ? 1 : 0;
        }
    }
    // Of the 360 cells, 288 must be solid.
    return solid >= kRoofWidth * kRoofRows * 4 / 5;
}

} // namespace sod::WorldGen
