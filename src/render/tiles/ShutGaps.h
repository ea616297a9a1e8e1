// Gaps that slopes and half blocks leave in the middle of solid ground.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

class LightView;
class SpriteBatch;
struct TileDrawInfo;

/// Whether the cell's block, which is cut, leaves a gap from which no way leads into the open, or none for liquid.
bool HasShutGap(int x, int y);
/// Such ground is drawn as if it were whole, or the sky would show through it. What someone has built keeps its gaps.
inline bool IsShutIn(Tile tile, int x, int y) {
    return tile.blockType() != Tile::Type_Solid && HasShutGap(x, y);
}

/// Whether the open cell belongs to a hole in wild ground of only a few cells, whatever fills them.
bool IsSmallHole(int x, int y);
/// Lets soil grow into the corners of one of its cells, unevenly. `corner` is the cell's place on the screen.
void DrawRimOfHole(SpriteBatch& batch, Vector2 corner, int x, int y, const LightView& light);
/// Does so for the holes and notches above and below a tile that hold no liquid. Where there is some, the rim lies
/// before it.
void DrawRimsOfDryHoles(const TileDrawInfo& draw);

} // namespace sod
