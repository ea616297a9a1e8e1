/*
 * Drops from the given cell to the first active solid tile, tests the space and the floor there,
 * then flattens the floor and stamps the heart. Nothing in the world changes until both tests have
 * passed.
 */
#include "game/worldgen/generation/LifeCrystals.h"

#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/Trees.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

bool AddLifeCrystal(int i, int j) {
    int floor = j;
    while (floor < Main::maxTilesY &&
           !(Main::tile(i, floor).active() && Main::tileSolid[Main::tile(i, floor).type()])) {
        floor++;
    }
    // With the floor at row 100, the heart fills rows 98 and 99 in columns i - 1 and i.
    const int top = floor - 2;
    if (floor >= Main::maxTilesY || Main::tile(i, top).lava() || Main::tile(i - 1, top).lava() ||
        Main::tile(i, top).shimmer() || !EmptyTileCheck(i - 1, i, top, top + 1, -1) ||
        Main::wallDungeon[Main::tile(i, top + 1).wall()]) {
        return false;
    }
    if (Cells::Any(i - 1, floor, i, floor, [](int x, int y) {
            return !Main::tile(x, y).nactive() || !Main::tileSolid[Main::tile(x, y).type()];
        })) {
        return false;
    }
    Cells::Flatten(i - 1, floor);
    Cells::Flatten(i, floor);
    Cells::Stamp({i - 1, top}, {2, 2}, TileID::Heart);
    return true;
}

} // namespace sod::WorldGen
