#pragma once

#include "content/ids/TileID.h"

namespace sod::WorldGen {

/// X is the style; Y is 0 for a pile one tile wide and 1 for one of two.
bool PlaceSmallPile(int i, int j, int X, int Y, int type = TileID::SmallPiles);
/// Stands a random, painted statue on the ground below the cell.
bool Statue(int x, int y, int paint);

} // namespace sod::WorldGen
