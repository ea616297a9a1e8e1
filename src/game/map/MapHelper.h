#pragma once

namespace sod::MapHelper {

// The cells that have changed and wait to be drawn on the map.
inline constexpr int maxUpdateTile = 1000;
inline Array<std::int16_t, maxUpdateTile> updateTileX{};
inline Array<std::int16_t, maxUpdateTile> updateTileY{};
inline int numUpdateTile = 0;

/// How many kinds of thing a map cell can show.
int LookupCount();
/// The variant of a tile type that a frame shows.
void GetTileBaseOption(int y, int tileType, int frameX, int frameY, int& option);
/// The lookup index of one variant of a tile type.
int TileToLookup(int tileType, int option);

// The first lookup index of each tile and wall, 0 for one that is not shown, and of the liquids and backgrounds.
inline Array<std::uint16_t, TileID::Count> tileLookup{};
inline Array<std::uint16_t, WallID::Count> wallLookup{};
inline std::uint16_t liquidPosition = 0;
inline std::uint16_t skyPosition = 0;
inline std::uint16_t dirtPosition = 0;
inline std::uint16_t rockPosition = 0;
inline std::uint16_t hellPosition = 0;
/// The indices that count as snow.
inline std::set<int> snowLookup;

void Initialize();
void ResetMapData();

} // namespace sod::MapHelper
