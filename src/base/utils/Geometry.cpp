/*
 * Measures distances and tests contact between points, segments, rectangles, ellipses and cones.
 * Rectangles are reduced to a few telling points, namely their corners or the point nearest to
 * something, and those points are then tested by the simpler functions. Nothing here keeps state.
 */
#include "base/utils/Geometry.h"

#include "base/core/Array.h"
#include "base/utils/Angles.h"

namespace sod::Utils {
namespace {

Array<Vector2, 4> Corners(Vector2 topLeft, Vector2 bottomRight) {
    return {topLeft, Vector2(bottomRight.X, topLeft.Y), Vector2(topLeft.X, bottomRight.Y), bottomRight};
}

Array<Vector2, 4> Corners(Rectangle rect) {
    return Corners(rect.TopLeft(), rect.BottomRight());
}

} // namespace

Vector2 ClosestPointInRect(Rectangle rect, Vector2 point) {
    // Each axis is limited by itself, so a point inside comes back unchanged.
    return Vector2::Min(Vector2::Max(point, rect.TopLeft()), rect.BottomRight());
}

float Distance(Rectangle rect, Vector2 point) {
    const Vector2 gap = ClosestPointInRect(rect, point) - point;
    // With one gap at zero the sum is the other gap, which spares the square root: gaps of 0 and
    // -5 give 5.
    return gap.X == 0 || gap.Y == 0 ? Abs(gap.X + gap.Y) : gap.Length();
}

Vector2 ClosestPointOnLine(Vector2 point, Vector2 lineStart, Vector2 lineEnd) {
    const Vector2 line = lineEnd - lineStart;
    // The share of the segment at which the point's projection falls. From (0, 0) to (10, 0), the
    // point (4, 3) gives 40 / 100 = 0.4 and so (4, 0).
    const float along = Vector2::Dot(point - lineStart, line) / line.LengthSquared();
    if (along < 0) {
        return lineStart;
    }
    return along > 1 ? lineEnd : lineStart + line * along;
}

float LineRectangleDistance(Rectangle rect, Vector2 lineStart, Vector2 lineEnd) {
    if (lineStart.Between(rect.TopLeft(), rect.BottomRight()) || lineEnd.Between(rect.TopLeft(), rect.BottomRight())) {
        return 0;
    }
    float nearest = std::numeric_limits<float>::infinity();
    for (const Vector2 corner : Corners(rect)) {
        nearest = Min(nearest, corner.Distance(ClosestPointOnLine(corner, lineStart, lineEnd)));
    }
    return nearest;
}

bool RectangleLineCollision(Vector2 rectTopLeft, Vector2 rectBottomRight, Vector2 lineStart, Vector2 lineEnd) {
    if (lineStart.Between(rectTopLeft, rectBottomRight) || lineEnd.Between(rectTopLeft, rectBottomRight)) {
        return true;
    }
    return std::ranges::any_of(Corners(rectTopLeft, rectBottomRight), [&](Vector2 corner) {
        return ClosestPointOnLine(corner, lineStart, lineEnd).Between(rectTopLeft, rectBottomRight);
    });
}

Vector2 Vector2FromElipse(Vector2 angleVector, Vector2 elipseSizes) {
    if (angleVector == Vector2::Zero || elipseSizes == Vector2::Zero) {
        return Vector2::Zero;
    }
    // Squeezing the direction first cancels the stretch that follows, so the result keeps the
    // direction asked for. For sizes (4, 2), the direction (1, 1) becomes about (0.45, 0.89) on
    // the unit circle and ends at (0.89, 0.89).
    const Vector2 unstretch = Vector2::One / Vector2::Normalize(elipseSizes);
    return Vector2::Normalize(Vector2::Normalize(angleVector) * unstretch) * elipseSizes / 2;
}

bool DoesFitInCone(Vector2 point, Vector2 coneCenter, float coneLength, float coneRotation, float maximumAngle) {
    const Vector2 offset = point - coneCenter;
    // Turning the offset back lays the cone's axis on angle zero, so one limit serves both sides.
    const float offAxis = offset.RotatedBy(ToDouble(-coneRotation)).ToRotation();
    if (offAxis < -maximumAngle || offAxis > maximumAngle) {
        return false;
    }
    // A point at exactly the cone's length is outside.
    return offset.Length() < coneLength;
}

bool IntersectsConeFastInaccurate(Rectangle targetRect, Vector2 coneCenter, float coneLength, float coneRotation,
                                  float maximumAngle) {
    const Vector2 tip = coneCenter + ToRotationVector2(coneRotation) * coneLength;
    return DoesFitInCone(ClosestPointInRect(targetRect, tip), coneCenter, coneLength, coneRotation, maximumAngle);
}

bool IntersectsConeSlowMoreAccurate(Rectangle targetRect, Vector2 coneCenter, float coneLength, float coneRotation,
                                    float maximumAngle) {
    // The single-point test goes first; the corners are tried only when it fails.
    return IntersectsConeFastInaccurate(targetRect, coneCenter, coneLength, coneRotation, maximumAngle) ||
           std::ranges::any_of(Corners(targetRect), [&](Vector2 corner) {
               return DoesFitInCone(corner, coneCenter, coneLength, coneRotation, maximumAngle);
           });
}

} // namespace sod::Utils
