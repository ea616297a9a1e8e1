// The item that places a tile or a wall, which is also what most of them give back when they are broken.
#pragma once

namespace sod::Placers {

/// By the styles of a tile; `ItemID::None` for a style that no item places, or several do.
std::span<const int> OfTile(int tile);
int OfStyle(int tile, int style);
/// `ItemID::None` if there is none.
int OfWall(int wall);

} // namespace sod::Placers
