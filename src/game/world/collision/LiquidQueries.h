#pragma once

#include "base/math/Point.h"
#include "base/math/Vector2.h"

namespace sod::Collision {

/// The liquid that the last WetCollision found was honey.
inline bool honey = false;
/// The liquid that the last WetCollision found was shimmer.
inline bool shimmer = false;

/// Whether the middle of the box is in liquid. Sets `honey` and `shimmer`.
bool WetCollision(Vector2 Position, int Width, int Height);
/// Whether any of the box is in lava.
bool LavaCollision(Vector2 Position, int Width, int Height);
/// Whether the box's head is under water or honey.
bool DrownCollision(Vector2 Position, int Width, int Height, float gravDir = -1, bool includeSlopes = false);

/// The height of a liquid surface within one cell of (X, Y), if there is one.
bool GetWaterLine(int X, int Y, float& waterLineHeight);
bool GetWaterLine(Point cell, float& waterLineHeight);
/// The top of the column of liquid that holds (X, Y), however far up that is.
bool GetWaterLineIterate(int X, int Y, float& waterLineHeight);
bool GetWaterLineIterate(Point cell, float& waterLineHeight);

} // namespace sod::Collision
