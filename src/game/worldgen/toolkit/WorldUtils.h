#pragma once

#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/GenShape.h"
#include "game/worldgen/toolkit/Searches.h"

namespace sod::WorldUtils {

/// Runs an action chain over a shape. False when the shape stopped early.
inline bool Gen(Point origin, const GenShape& shape, const GenAction& action) {
    return shape.Perform(origin, action);
}

inline bool Gen(Point origin, const GenShapeActionPair& pair) {
    return pair.Shape->Perform(origin, *pair.Action);
}

bool Find(Point origin, const GenSearch& search, Point& result);

void ClearTile(int x, int y, bool frameNeighbors = false);
void ClearWall(int x, int y, bool frameNeighbors = false);
void TileFrame(int x, int y, bool frameNeighbors = false);
/// Lays red wire along the start's row, then along the end's column.
void WireLine(Point start, Point end);
Rectangle ClampToWorld(Rectangle tileRectangle);
/// Makes the active world afresh from its seed, on the calling thread.
void DebugRegen();

} // namespace sod::WorldUtils
