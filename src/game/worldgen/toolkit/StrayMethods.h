// Measurements of free space that creatures and events make during play. Positions are in pixels, results in tiles.
#pragma once

namespace sod::StrayMethods {

bool CanSpawnSandstormHostile(Vector2 position, int expandUp, int expandDown);
bool CanSpawnSandstormFriendly(Vector2 position, int expandUp, int expandDown);
/// How far a walker of that height gets to either side.
void CheckArenaScore(Vector2 arenaCenter, Point& xLeftEnd, Point& xRightEnd, int walkerHeightInTiles = 10);
void SendWalker(Point startFloorPosition, int height, int direction, int& distanceCoveredInTiles,
                Point& lastIteratedFloorSpot, int maxDistance = 100, bool showDebug = false);
} // namespace sod::StrayMethods
