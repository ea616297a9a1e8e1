// The faces of wild walls, whose shapes lie scattered over many cells.
#pragma once

#include "render/tiles/LightView.h"

namespace sod {

class SpriteBatch;
class Texture2D;
class Tile;

namespace WallFace {

/// Whether the sheet of a wall holds a face below its frames.
bool Has(const Texture2D& sheet);

/// Whether a wall goes on at all four sides of the cell, so that its frame shows no edge.
bool IsJoined(Tile cell);

/// Whether the cell belongs to a few of wild wall that stick out into the air, away from any larger wall. They are not
/// drawn.
bool IsScrap(int x, int y);

/// The part of the face that belongs to a cell.
Rectangle SourceAt(int x, int y);

/// Where the wall ends in a long straight line, lets it go on into the open in ragged tongues.
void FrayEnd(SpriteBatch& batch, Texture2D& sheet, const LightView& lightMap, int x, int y, Vector2 corner);

} // namespace WallFace

} // namespace sod
