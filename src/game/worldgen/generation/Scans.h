// Questions that builders ask of the tiles around a spot. The counters leave their findings in WorldGenScratch.h.
#pragma once

namespace sod::WorldGen {

bool IsTileNearby(int x, int y, int type, int distance);
/// -1 for a cell without a tile.
int TileType(int x, int y);
/// Counts each colour of wire on each cell of a square.
int countWires(int x, int y, int size);
/// Whether a special biome lies within 50 tiles.
bool BiomeTileCheck(int x, int y);

/// The open cells of a cave, or `maxTileCount` when it is too large, walled or otherwise unfit.
int countTiles(int x, int y, bool jungle = false, bool lavaOk = false);
/// The same for a pocket in front of dirt walls.
int countDirtTiles(int x, int y);

/// The size of the clump of blocks at a cell, up to `tileCounterMax`.
int tileCounter(int x, int y);
/// Removes the clump counted last.
void tileCounterKill();
void ScanTileColumnAndRemoveClumps(int x);

void Scan3By3(int topLeftX, int topLeftY, bool& isEmpty, bool& hasFloor);
/// A place to stand near the cell, within ten rows of the spawn.
Point GetAdjustedFloorPosition(int x, int y);
/// The lowest row above the surface that has a cloud, or 0.
int LowestCloudRow();

/// The arguments are margins from the world's edges.
Point RandomWorldPoint(int top, int right, int bottom, int left);
Point RandomWorldPoint(int padding);
Point RandomRectanglePoint(Rectangle rectangle);
Point RandomRectanglePoint(int x, int y, int width, int height);
bool IsNearShimmer(int x, int y);
void UpdateDesertHiveBounds(int x, int y);

} // namespace sod::WorldGen
