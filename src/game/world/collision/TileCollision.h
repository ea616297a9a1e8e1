#pragma once

#include "base/math/Vector2.h"

#include <span>

// Each move answers how much of its velocity a box may keep. `fallThrough` drops it through platforms, and `fall2`
// allows that even in a fast fall; `gravDir` is -1 under reversed gravity.
namespace sod::Collision {

/// The last move was stopped by a ceiling.
inline bool up = false;
/// The last move met a floor below the box, even one that it fell through.
inline bool down = false;

/// The ordinary move. It lets a box into the open part of a slope, where SlopeCollision places it.
Vector2 TileCollision(Vector2 oldPosition, Vector2 oldVelocity, int Width, int Height, bool fallThrough = false,
                      bool fall2 = false, int gravDir = 1);
/// The same decisions by a plainer, slower scan.
Vector2 OldTileCollision(Vector2 oldPosition, Vector2 oldVelocity, int Width, int Height, bool fallThrough = false,
                         bool fall2 = false, int gravDir = 1);
/// The move of something that passes through the flagged tile types.
Vector2 AdvancedTileCollision(std::span<const bool> forcedIgnoredTiles, Vector2 oldPosition, Vector2 oldVelocity,
                              int Width, int Height, bool fallThrough = false, bool fall2 = false, int gravDir = 1);
/// Treats slopes as full blocks, and actuated tiles as solid.
Vector2 noSlopeCollision(Vector2 Position, Vector2 Velocity, int Width, int Height, bool fallThrough = false,
                         bool fall2 = false);

/// Stops at every tile, solid or not. Leaves `up` and `down` alone.
Vector2 AnyCollision(Vector2 Position, Vector2 Velocity, int Width, int Height, bool evenActuated = false);
/// Stops at the flagged tile types only. Leaves `up` and `down` alone.
Vector2 AnyCollisionWithSpecificTiles(Vector2 Position, Vector2 Velocity, int Width, int Height,
                                      std::span<const bool> tilesWeCanCollideWithByType, bool evenActuated = false);

/// Brings a box that can walk on liquid to rest on its surface.
Vector2 WaterCollision(Vector2 Position, Vector2 Velocity, int Width, int Height, bool fallThrough = false,
                       bool fall2 = false, bool lavaWalk = true);

} // namespace sod::Collision
