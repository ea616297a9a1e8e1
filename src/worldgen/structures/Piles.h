#pragma once

namespace sod::WorldGen {

/// X is the style; Y is 0 for a pile one tile wide and 1 for one of two.
bool PlaceSmallPile(int i, int j, int X, int Y, int type = TileID::SmallPiles);

} // namespace sod::WorldGen
