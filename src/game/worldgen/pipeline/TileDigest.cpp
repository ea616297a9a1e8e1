/*
 * Folds seven values of each cell, row by row, into one 64-bit number in the manner of an FNV-1a
 * hash.
 */
#include "game/worldgen/pipeline/TileDigest.h"

#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

uint64_t TileDigest() {
    uint64_t digest = 0xCBF29CE484222325;
    for (int y = 0; y < Main::maxTilesY; y++) {
        for (int x = 0; x < Main::maxTilesX; x++) {
            const Tile tile = Main::tile(x, y);
            // The order of the fields and of the loops is part of the result. Changing either
            // gives an unchanged world another digest, so stored digests would no longer match.
            for (const int value :
                 std::initializer_list<int>{tile.type(), tile.sTileHeader(), tile.frameX(), tile.frameY(), tile.wall(),
                                            tile.liquid(), tile.bTileHeader()}) {
                digest = (digest ^ ToUShort(value)) * 0x100000001B3;
            }
        }
    }
    return digest;
}

} // namespace sod::WorldGen
