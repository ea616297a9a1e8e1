#pragma once

namespace sod::MapHelper {

// The cells that have changed and wait to be drawn on the map.
inline constexpr int maxUpdateTile = 1000;
inline Array<std::int16_t, maxUpdateTile> updateTileX{};
inline Array<std::int16_t, maxUpdateTile> updateTileY{};
inline int numUpdateTile = 0;

/// How many kinds of thing a map cell can show.
int LookupCount();
/// The lookup index of one variant of a tile type.
int TileToLookup(int tileType, int option);

} // namespace sod::MapHelper
