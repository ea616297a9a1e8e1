#pragma once

#include "base/math/Point.h"
#include "base/math/Vector2.h"

// Trial moves that end at a position. Directions are numbered 0 right, 1 left, 2 down and 3 up.
namespace sod::Collision {

/// Whether a move of `testMagnitude` pixels would arrive unhindered from each of the four sides.
bool IsClearSpotTest(Vector2 position, float testMagnitude, int Width, int Height, bool fallThrough = false,
                     bool fall2 = false, int gravDir = 1, bool checkCardinals = true, bool checkSlopes = false);

/// The cells along the box's leading edge that would hinder such a move in one direction.
List<Point> FindCollisionTile(int Direction, Vector2 position, float testMagnitude, int Width, int Height,
                              bool fallThrough = false, bool fall2 = false, int gravDir = 1, bool checkCardinals = true,
                              bool checkSlopes = false);

/// Finds the first direction in which a move of one cell is hindered; `Direction` is -1 if none is.
bool FindCollisionDirection(int& Direction, Vector2 position, int Width, int Height, bool fallThrough = false,
                            bool fall2 = false, int gravDir = 1);

} // namespace sod::Collision
