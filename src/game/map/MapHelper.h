// What the cells of the map can show and in which colours, and the file that the map is kept in.
#pragma once

#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/platform/users/PerUser.h"
#include "game/map/MapTile.h"

namespace sod {

class Tile;

} // namespace sod

namespace sod::MapHelper {

inline constexpr int maxUpdateTile = 1000;

/// The cells that have changed and wait to be drawn on the map.
struct ChangedCells {
    Array<std::int16_t, maxUpdateTile> updateTileX{};
    Array<std::int16_t, maxUpdateTile> updateTileY{};
    int numUpdateTile = 0;
};

inline PerUser<ChangedCells> changedCells;

// How long a frame may take over drawing sections of the map, in play and while the player waits for a world.
inline constexpr int drawLoopMilliseconds = 5;
inline constexpr int drawMapLoadingLoopMilliseconds = 30;

// The lookup holds nothing at 0, then every option (a variant with a colour of its own) of each tile and each wall,
// the liquids, the three gradients and the underworld.
inline constexpr int maxTileOptions = 12;
inline constexpr int maxWallOptions = 2;
inline constexpr int maxLiquidTypes = 4;
inline constexpr int maxSkyGradients = 256;
inline constexpr int maxDirtGradients = 256;
inline constexpr int maxRockGradients = 256;

inline Array<int, TileID::Room> tileOptionCounts{};
inline Array<int, WallID::Room> wallOptionCounts{};
/// The first lookup index of each tile and wall, 0 for one that is not shown.
inline Array<std::uint16_t, TileID::Room> tileLookup{};
inline Array<std::uint16_t, WallID::Room> wallLookup{};
inline std::uint16_t tilePosition = 0;
inline std::uint16_t wallPosition = 0;
inline std::uint16_t liquidPosition = 0;
inline std::uint16_t skyPosition = 0;
inline std::uint16_t dirtPosition = 0;
inline std::uint16_t rockPosition = 0;
inline std::uint16_t hellPosition = 0;
/// The first wall and the first index after the walls.
inline std::uint16_t wallRangeStart = 0;
inline std::uint16_t wallRangeEnd = 0;
inline List<Color> colorLookup;
/// The indices that count as snow.
inline std::set<int> snowLookup;

/// Builds the lookup. Once, at start-up.
void Initialize();
/// How many kinds of thing a map cell can show.
int LookupCount();
/// The lookup index of one option of a tile type.
int TileToLookup(int tileType, int option);
bool HasOption(int tileType, int option);

/// Glass and confetti walls keep their colour whatever they are painted.
bool IgnoresPaint(int wall);
/// How snowy the underground looks, from 0 to 255. Outside the scanned region, snow that the map already shows nearby
/// tells.
int SnowShade(int x, int y, Rectangle scanRegion);
/// Paints the colour of a lookup index.
void MapColor(std::uint16_t type, Color& oldColor, int colorType);
/// What the map draws for a cell.
Color GetMapTileXnaColor(const MapTile& tile);

/// What the cell shows when it is seen at that light.
MapTile CreateMapTile(int i, int j, std::uint8_t light);
// The option that a tile shows; some leave `baseOption` as it was. The short form goes by the frame alone.
void GetTileBaseOption(int x, int y, int tileType, Tile tileCache, int& baseOption);
void GetTileBaseOption(int y, int tileType, int frameX, int frameY, int& baseOption);

/// Main thread: for all who share the screen.
void ResetMapData();

/// The current user's, held while the map file is written.
std::recursive_mutex& IOLock();
/// Writes the current user's map of the current world. While another save runs it waits if forced, and else gives up.
/// False when nothing was written.
bool SaveMap(bool forceSave);

} // namespace sod::MapHelper
