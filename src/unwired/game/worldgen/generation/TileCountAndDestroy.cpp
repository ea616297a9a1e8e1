/*
 * Runs tileCounter from active cells across the world and calls tileCounterKill when the result is
 * below tileCounterMax, after setting lastTileCounterSearch once beforehand.
 */
#include "unwired/game/worldgen/generation/TileCountAndDestroy.h"

#include "game/state/WorldGenScratch.h"
#include "game/world/tiles/Cells.h"
#include "game/worldgen/generation/Scans.h"

namespace sod::WorldGen {

void tileCountAndDestroy() {
    lastTileCounterSearch = Tile::CurrentSearchUID;
    Cells::ForWorld(10, [](int x, int y) {
        if (Main::tile(x, y).active() && tileCounter(x, y) < tileCounterMax) {
            tileCounterKill();
        }
    });
}

} // namespace sod::WorldGen
