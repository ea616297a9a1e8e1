#pragma once

namespace sod {

class Tile;

/// The piles of coins and gems among those of rubble.
bool IsTreasurePile(int type, int frameX, int frameY);

namespace Main {

/// Whether the treasure sense marks the tile.
bool IsTileSpelunkable(int typeCache, int tileFrameX, int tileFrameY);
bool IsTileSpelunkable(Tile t);

} // namespace Main

} // namespace sod
