#pragma once

#include "base/math/Point.h"
#include "base/math/Vector2.h"

namespace sod::Collision {

/// Whether the box overlaps a solid block. Slopes count as full blocks, platforms do not count.
bool SolidCollision(Vector2 Position, int Width, int Height);
bool SolidCollision(Vector2 Position, int Width, int Height, bool acceptTopSurfaces);

/// Whether an inclusive rectangle of cells holds a solid block or reaches outside the world. A cell that is not
/// loaded ends the search with false.
bool SolidTiles(int startX, int endX, int startY, int endY);
/// The same, but a cell that is not loaded is merely empty.
bool SolidTiles(int startX, int endX, int startY, int endY, bool allowTopSurfaces);
bool SolidTiles(Vector2 position, int width, int height);
bool SolidTiles(Vector2 position, int width, int height, bool allowTopSurfaces);
/// SolidTiles with the bounds in either order.
bool SolidTilesVersatile(int startX, int endX, int startY, int endY);

/// Whether the cell is free of tiles, living players and NPCs.
bool EmptyTile(int i, int j, bool ignoreTiles = false);
/// Whether the point lies in the solid part of a tile, given its slope or half height.
bool IsWorldPointSolid(Vector2 pos, bool treatPlatformsAsNonSolid = false);
/// The tilt, in radians, of the ground at or just under a point.
float GetTileRotation(Vector2 position);

inline bool InTileBounds(int x, int y, int lx, int ly, int hx, int hy) {
    return x >= lx && x <= hx && y >= ly && y <= hy;
}

/// Replaces the list by the world's cells between two pixel positions, column by column.
void GetTilesIn(Vector2 TopLeft, Vector2 BottomRight, List<Point>& p);
/// Follows a column up and down to the first solid or unloaded cell each way.
void ExpandVertically(int startX, int startY, int& topY, int& bottomY, int maxExpandUp = 100, int maxExpandDown = 100);

} // namespace sod::Collision
