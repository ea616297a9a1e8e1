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

/// Whether a post was driven into the soil there, which closes around it and shows no liquid.
bool IsPostInGround(int x, int y);
/// Whether the open cell belongs to a hole in wild ground of only a few cells, whatever fills them.
bool IsSmallHole(int x, int y);
/// Lets soil grow into the corners of one of its cells, or over a half block, unevenly. `corner` is the cell's place on
/// the screen.
void DrawRimOfHole(SpriteBatch& batch, Vector2 corner, int x, int y, const LightView& light);
/// Does so for the holes and notches above and below a tile that hold no liquid, and closes the soil around the post
/// beside it. Where there is liquid, the rim lies before it.
void DrawRimsOfDryHoles(const TileDrawInfo& draw);

} // namespace sod
