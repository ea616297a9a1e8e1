/*
 * Tells whether wind reaches a place, first by its height and then by what fills its cells. The
 * pixel version converts its box to cells and leaves the answer to the cell version.
 */
#include "game/world/Wind.h"

#include "content/ids/WallSets.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

bool DoesWindBlowAtThisHeight(int tileY) {
    // With the surface at row 300, row 299 has wind and row 300 has none; remixWorld swaps the
    // two.
    return (tileY < Main::worldSurface) != Main::remixWorld;
}

bool InAPlaceWithWind(int x, int y, int width, int height) {
    // Only the top row's height counts, even for a tall box.
    if (!DoesWindBlowAtThisHeight(y)) {
        return false;
    }
    for (int column = 0; column < width; ++column) {
        for (int row = 0; row < height; ++row) {
            const Tile tile = Main::tile(x + column, y + row);
            if (!tile.IsLoaded() || tile.liquid() > 0 ||
                (tile.wall() != WallID::None && !WallID::Sets::AllowsWind[tile.wall()])) {
                return false;
            }
        }
    }
    return true;
}

bool InAPlaceWithWind(Vector2 position, int width, int height) {
    const Point first = position.ToTileCoordinates();
    const Point last = (position + Vector2(width, height)).ToTileCoordinates();
    // The last cell is included, hence the 1: from pixel 8 with width 16 the cells are 0 and 1,
    // two columns.
    return InAPlaceWithWind(first.X, first.Y, last.X - first.X + 1, last.Y - first.Y + 1);
}

} // namespace sod::WorldGen
