#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// The colour of a paint; white for no paint.
Color paintColor(int color);
/// The colour of a coating; transparent for none.
Color coatingColor(int coating);
/// The colours of the coatings on the cell's block, or else on its wall.
List<Color> coatingColors(Tile tile, bool block);

/// Throws the dust of painting, which has the old colour when paint is scraped off.
void paintEffect(int x, int y, int color, int oldColor);
void paintCoatEffect(int x, int y, int paintCoatId, const List<Color>& oldColors);

// Each returns whether the cell changed. Id 0 scrapes the paint, or both coatings, off.
bool paintTile(int x, int y, int color, bool broadCast = false);
bool paintWall(int x, int y, int color, bool broadCast = false);
bool paintCoatTile(int x, int y, int paintCoatId, bool broadcast = false);
bool paintCoatWall(int x, int y, int paintCoatId, bool broadcast = false);

} // namespace sod::WorldGen
