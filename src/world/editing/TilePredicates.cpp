/*
 * Judges one cell by its nactive() flag and per-type solidity tables; the coordinate overloads
 * fetch the tile and delegate.
 */
#include "world/editing/TilePredicates.h"

#include "game/state/TileProperties.h"

namespace sod::WorldGen {

bool SolidOrSlopedTile(Tile tile) {
    return tile.nactive() && Main::tileSolid[tile.type()] && !Main::tileSolidTop[tile.type()];
}

bool SolidOrSlopedTile(int x, int y) {
    return SolidOrSlopedTile(Main::tile(x, y));
}

bool SolidTile3(Tile t) {
    return SolidOrSlopedTile(t);
}

bool SolidTile3(int i, int j) {
    // InWorld goes first so && skips the lookup for rejected cells, such as i = 0.
    return InWorld(i, j, 1) && SolidTile3(Main::tile(i, j));
}

bool TileEmpty(int i, int j) {
    return !Main::tile(i, j).nactive();
}

} // namespace sod::WorldGen
