#pragma once

#include "game/state/WorldSize.h"
#include "world/tiles/Tile.h"

// Questions about one cell. They change nothing, and any thread may ask them.
namespace sod::WorldGen {

/// Whether (x, y) is inside the world, and at least `fluff` cells from its edges.
inline bool InWorld(int x, int y, int fluff = 0) {
    return x >= fluff && x < Main::maxTilesX - fluff && y >= fluff && y < Main::maxTilesY - fluff;
}

/// A full solid block that is not actuated; platforms do not count.
bool SolidTile(int i, int j, bool noDoors = false);

/// A solid block of any shape that is not actuated; platforms do not count.
bool SolidOrSlopedTile(Tile tile);
bool SolidOrSlopedTile(int x, int y);

/// Like SolidOrSlopedTile, but by position it is false on the world's outermost cells.
bool SolidTile3(Tile t);
bool SolidTile3(int i, int j);

/// No tile, or an actuated one.
bool TileEmpty(int i, int j);

} // namespace sod::WorldGen
