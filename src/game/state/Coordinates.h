#pragma once

#include "base/core/Point16.h"
#include "base/math/Vector2D.h"

namespace sod::Utils {

// `ToTileCoordinates`, `ToWorldCoordinates`, `ToPoint` and `ToVector2` are members of the vector and point types.

constexpr Point16 ToTileCoordinates16(Vector2 position) {
    return Point16(position.ToTileCoordinates());
}

constexpr Point16 ToTileCoordinates16(Vector2D position) {
    return Point16(position.ToTileCoordinates());
}

constexpr Vector2D ToVector2D(Point point) {
    return {point.X, point.Y};
}

constexpr Vector2D ToVector2D(Point16 point) {
    return {point.X, point.Y};
}

constexpr Vector2D ToVector2D(Vector2 vector) {
    return {vector.X, vector.Y};
}

/// Where a world position appears in interface coordinates.
Vector2 ToScreenPosition(Vector2 worldPosition);

/// Keeps the bounds of a loop over cells inside the world, `fluff` cells away from its edges.
void ClampWithinWorld(int& minX, int& minY, int& maxX, int& maxY, bool lastValuesInclusiveToIteration = false,
                      int fluffX = 0, int fluffY = 0);

} // namespace sod::Utils
