#pragma once

#include "game/world/editing/TileEdits.h"

namespace sod {

class Projectile;

bool CanCutTiles(const Projectile& projectile);
/// Cuts the grass, vines and pots in a box that the owner does not spare.
void CutTilesAt(const Projectile& projectile, Vector2 boxPosition, int boxWidth, int boxHeight);
/// Breaks the rolling cacti, and now and then the cracked bricks, that a projectile has just run into.
void BreakBrittleTiles(const Projectile& projectile);
/// Tells the other machines, if there are any, of a tile that a projectile has changed.
void ShareTileEdit(TileEdit edit, int x, int y, int value = 0);

} // namespace sod
