#pragma once

#include "base/math/Rectangle.h"

namespace sod::Utils {

// The middles of a rectangle's edges and of the rectangle itself, on whole pixels.
constexpr Vector2 Left(Rectangle rect) {
    return {rect.X, rect.Center().Y};
}

constexpr Vector2 Right(Rectangle rect) {
    return {rect.Right(), rect.Center().Y};
}

constexpr Vector2 Top(Rectangle rect) {
    return {rect.Center().X, rect.Y};
}

constexpr Vector2 Bottom(Rectangle rect) {
    return {rect.Center().X, rect.Bottom()};
}

constexpr Vector2 Center(Rectangle rect) {
    return rect.Center().ToVector2();
}

constexpr Rectangle CenteredRectangle(Vector2 center, Vector2 size) {
    const Point corner = (center - size * 0.5f).ToPoint();
    return {corner.X, corner.Y, ToInt(size.X), ToInt(size.Y)};
}

/// Adds to each field.
[[nodiscard]] constexpr Rectangle Modified(Rectangle rect, int x, int y, int width, int height) {
    return {rect.X + x, rect.Y + y, rect.Width + width, rect.Height + height};
}

[[nodiscard]] constexpr Rectangle OffsetSize(Rectangle rect, int xSize, int ySize) {
    return Modified(rect, 0, 0, xSize, ySize);
}

/// Boxes that only touch count as intersecting.
constexpr bool FloatIntersect(float r1StartX, float r1StartY, float r1Width, float r1Height, float r2StartX,
                              float r2StartY, float r2Width, float r2Height) {
    return !(r1StartX + r1Width < r2StartX || r2StartX + r2Width < r1StartX || r2StartY + r2Height < r1StartY ||
             r2StartY > r1StartY + r1Height);
}

Vector2 ClosestPointInRect(Rectangle rect, Vector2 point);
/// 0 inside the rectangle or on its border.
float Distance(Rectangle rect, Vector2 point);

/// The nearest point of the segment; NaN when it has no length.
Vector2 ClosestPointOnLine(Vector2 point, Vector2 lineStart, Vector2 lineEnd);
/// 0 when an end of the segment is in the rectangle, else the distance from the nearest corner.
float LineRectangleDistance(Rectangle rect, Vector2 lineStart, Vector2 lineEnd);
bool RectangleLineCollision(Vector2 rectTopLeft, Vector2 rectBottomRight, Vector2 lineStart, Vector2 lineEnd);

/// The point of an ellipse of that width and height in the given direction from its centre.
Vector2 Vector2FromElipse(Vector2 angleVector, Vector2 elipseSizes);

// A cone opens from its centre in the direction `coneRotation`, `maximumAngle` to either side.
bool DoesFitInCone(Vector2 point, Vector2 coneCenter, float coneLength, float coneRotation, float maximumAngle);
/// Tests only the point of the rectangle nearest the cone's far end.
bool IntersectsConeFastInaccurate(Rectangle targetRect, Vector2 coneCenter, float coneLength, float coneRotation,
                                  float maximumAngle);
/// Tests that point and the four corners.
bool IntersectsConeSlowMoreAccurate(Rectangle targetRect, Vector2 coneCenter, float coneLength, float coneRotation,
                                    float maximumAngle);

} // namespace sod::Utils
