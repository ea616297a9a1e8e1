#pragma once

#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Framing {

/// The cell, or the null cell outside the world.
inline Tile GetTileSafely(int i, int j) {
    return WorldGen::InWorld(i, j) ? Main::tile(i, j) : Tile::s_Null;
}

inline Tile GetTileSafely(Point pt) {
    return GetTileSafely(pt.X, pt.Y);
}

inline Tile GetTileSafely(Point16 pt) {
    return GetTileSafely(pt.X, pt.Y);
}

/// The cell under a position in pixels.
inline Tile GetTileSafely(Vector2 position) {
    return GetTileSafely(ToInt(position.X / kTileSize), ToInt(position.Y / kTileSize));
}

/// Sides of a block, as bits.
enum BlockSide : int { kAbove = 1, kLeftOf = 2, kRightOf = 4, kBelow = 8 };

/// The sides on which the block's picture runs on into its neighbour, with neither an edge nor a blend. Only for blocks
/// whose frame is chosen from their neighbours.
int SeamlessSides(Tile block);
/// Those on which it ends in an outline, be it before air or before another block. What is overgrown has none.
int OpenSides(Tile block);

/// Where the picture of a plain block lies on its sheet that joins on these sides; there are three variants.
Point FrameJoinedOn(int sides, int variant);

/// Chooses the frame of the cell's wall; `resetFrame` draws a new variant.
void WallFrame(int i, int j, bool resetFrame = false);
/// Whether a self-framing block joins a neighbour of the other type.
bool WillItBlend(int myType, int otherType);
/// Frames a block that joins only its own kind, by all eight of its neighbours.
void SelfFrame8Way(int i, int j, Tile centerTile, bool resetFrame);

} // namespace sod::Framing
