/*
 * Tells whether a tile is treasure, by a table of types and, for piles, by the frame as well.
 */
#include "game/world/tiles/TreasureSense.h"

#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/world/tiles/Tile.h"

namespace sod {

bool IsTreasurePile(int type, int frameX, int frameY) {
    // Both ends of each range count, so 882 is treasure and 883 is not. Large piles match at any
    // frameY.
    return (type == TileID::SmallPiles && frameY == 18 && frameX >= 576 && frameX <= 882) ||
           (type == TileID::LargePiles && frameX >= 864 && frameX <= 1170);
}

bool Main::IsTileSpelunkable(int typeCache, int tileFrameX, int tileFrameY) {
    // The type indexes the table unchecked.
    return tileSpelunker[typeCache] || IsTreasurePile(typeCache, tileFrameX, tileFrameY);
}

bool Main::IsTileSpelunkable(Tile t) {
    return IsTileSpelunkable(t.type(), t.frameX(), t.frameY());
}

} // namespace sod
