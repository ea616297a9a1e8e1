// Questions about the lie of the land that decide where creatures appear.
#pragma once

#include "content/ids/WallID.h"

namespace sod {

class Player;

namespace Spawning {

// Tile rows.
/// Above it is the open sky.
double SkyLine();
double MiddleOfDirtLayer();
double MiddleOfCaverns();

/// A column in the outer two thirds of the world.
bool IsFarFromTheMiddle(int x);
bool IsBeachColumn(int x);
/// The player is in the columns where an upside-down world's first home lies.
bool IsOverUpsideDownHome(const Player& player);
/// The slightly wider band in which such a world's events and mild underworld apply.
bool IsUpsideDownHeartland(int x);

/// Some player could see a creature appear in this tile.
bool IsOnAnyScreen(int x, int y);

/// The type of the first real ground at or just below a tile, or `spawnTileType` when that is ground or there is none.
int SpawnNPC_TryFindingProperGroundTileType(int spawnTileType, int x, int y);
bool SpawnTileOrAboveHasAnyWallInSet(int x, int y, const Array<bool, WallID::Room>& wallTypes);
/// There is a thick bed of sand from this tile down.
bool Spawning_SandstoneCheck(int x, int y);
/// Where to put a swimmer in the water above a tile. A row is -1 when there is none.
struct WaterSurface {
    int surfaceRow = -1;
    /// Open water just below the surface.
    int clearRow = -1;
};

WaterSurface FindWaterSurface(int x, int floorY, bool avoidHouses = false);

} // namespace Spawning

} // namespace sod
