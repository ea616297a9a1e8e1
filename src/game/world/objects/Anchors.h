#pragma once

#include "game/world/objects/AnchorData.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Whether the cell is one of the given kinds of anchor.
bool AnchorValid(Tile tileCache, AnchorType anchor);

// Whether a face of the tile at (i, j) can carry an object. A cell that is not loaded always can.
bool TopEdgeCanBeAttachedTo(int i, int j);
bool BottomEdgeCanBeAttachedTo(int i, int j);
bool RightEdgeCanBeAttachedTo(int i, int j);
bool LeftEdgeCanBeAttachedTo(int i, int j);

bool IsBelowANonHammeredPlatform(int x, int y);
/// Whether the cell or one beside it has no wall, or a wall that players build.
bool NearFriendlyWall(int x, int y);

/// Whether every cell of the block holds the type with the frames of the style.
bool CheckTileFrames(int type, int sx, int sy, int w, int h, int styleX, int frameXinc, int styleY, int frameYinc);

// The bits of CheckTileAnchors' mode.
inline constexpr int kAnchorsBeside = 1;
inline constexpr int kAnchorsAboveAndBelow = 2;

/// Whether the block has such anchors all along the sides that `mode` names.
bool CheckTileAnchors(int sx, int sy, int w, int h, int mode, AnchorType anchor);

} // namespace sod::WorldGen
