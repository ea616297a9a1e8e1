/*
 * Finds where segments meet each other and whether they meet boxes. Pairs of segments are solved
 * with cross products, and parallel ones are passed on to a comparison along a single axis. Boxes
 * are tested in two ways: a thin line is clipped against the sides until the answer is plain, and
 * a line with a width is turned level together with the box, which also yields the distance to the
 * first contact. CheckAABBvLineCollision2 builds on the second way. Nothing is kept between calls.
 */
#include "game/world/collision/LineGeometry.h"

#include "base/utils/Geometry.h"

namespace sod::Collision {
namespace {

// Separate bits, so that a point can be beyond two sides at once: above and to the left is 3.
constexpr int kLeftOfBox = 1;
constexpr int kAboveBox = 2;
constexpr int kRightOfBox = 4;
constexpr int kBelowBox = 8;

float Cross(Vector2 a, Vector2 b) {
    // Zero for parallel vectors, which is what the callers test before they divide.
    return a.X * b.Y - a.Y * b.X;
}

bool IsOnSegment(float parameter) {
    return parameter >= 0 && parameter <= 1;
}

List<Vector2> OnlyIf(bool meets, Vector2 point) {
    return meets ? List<Vector2>{point} : List<Vector2>{};
}

/// How far along a level line from (0, y) to (length, y) an edge crosses it.
std::optional<float> CrossLevelLine(float y, float length, Vector2 edgeStart, Vector2 edgeEnd) {
    const Vector2 line(length, 0);
    const Vector2 edge = edgeEnd - edgeStart;
    const Vector2 toEdge = edgeStart - Vector2(0, y);
    const float denominator = Cross(line, edge);
    // A parallel edge yields no crossing, even if it lies on the line, and the division below
    // needs a denominator other than zero.
    if (denominator == 0) {
        return std::nullopt;
    }
    // Both results are fractions of their segment. For y 0, length 10 and an edge from (4, -2) to
    // (4, 2), the denominator is 40, alongLine is 16 / 40 = 0.4 and alongEdge is 20 / 40 = 0.5, so
    // the crossing is at 4.
    const float alongLine = Cross(toEdge, edge) / denominator;
    const float alongEdge = Cross(toEdge, line) / denominator;
    return IsOnSegment(alongLine) && IsOnSegment(alongEdge) ? std::optional(alongLine * length) : std::nullopt;
}

} // namespace

List<Vector2> CheckLinevLine(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2) {
    // Segments that are mere points are settled first, because DistFromSeg, which PointOnLine
    // calls, throws for a segment without length.
    if (a1 == a2 && b1 == b2) {
        return OnlyIf(a1 == b1, a1);
    }
    if (b1 == b2) {
        return OnlyIf(PointOnLine(b1, a1, a2), b1);
    }
    if (a1 == a2) {
        return OnlyIf(PointOnLine(a1, b1, b2), a1);
    }

    const Vector2 a = a2 - a1;
    const Vector2 b = b2 - b1;
    const float denominator = Cross(a, b);
    // Not yet divided by the denominator, which may be almost zero. For parallel segments these
    // same products show whether both lie on one line.
    const float alongA = Cross(b, a1 - b1);
    const float alongB = Cross(a, a1 - b1);
    if (std::abs(denominator) < Epsilon) {
        const bool collinear = std::abs(alongA) < Epsilon || std::abs(alongB) < Epsilon;
        return collinear ? OneDimensionalIntersection(a1, a2, b1, b2) : List<Vector2>{};
    }
    // The ends count as part of both segments, so segments that only touch at an end still meet.
    return OnlyIf(IsOnSegment(alongA / denominator) && IsOnSegment(alongB / denominator),
                  a1 + a * (alongA / denominator));
}

List<Vector2> OneDimensionalIntersection(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2) {
    const Vector2 a = a2 - a1;
    const auto parameterOf = [&](Vector2 point) {
        // Measures along the axis on which the first segment is longer, so the divisor is not zero
        // as long as its ends differ.
        return std::abs(a.X) > std::abs(a.Y) ? (point.X - a1.X) / a.X : (point.Y - a1.Y) / a.Y;
    };
    List<Vector2> ends;
    // For (0, 0) to (10, 0) against (5, 0) to (15, 0) the parameters are 0.5 and 1.5. They are cut
    // to 0.5 and 1, which gives the points (5, 0) and (10, 0).
    for (const float along : FindOverlapPoints(parameterOf(b1), parameterOf(b2))) {
        ends.Add(a2 * along + a1 * (1 - along));
    }
    return ends;
}

List<float> FindOverlapPoints(float relativePoint1, float relativePoint2) {
    // Cuts the range to 0 to 1, the extent of the first segment. The two points may come in either
    // order.
    const float low = Max(0.0f, Min(relativePoint1, relativePoint2));
    const float high = Min(1.0f, Max(relativePoint1, relativePoint2));
    if (low > high) {
        return {};
    }
    // Ranges that just touch share one point, which is listed once.
    return low == high ? List<float>{low} : List<float>{low, high};
}

bool PointOnLine(Vector2 p, Vector2 a1, Vector2 a2) {
    return DistFromSeg(p, a1, a2) < static_cast<double>(Epsilon);
}

double DistFromSeg(Vector2 p, Vector2 q0, Vector2 q1) {
    const auto dx = static_cast<double>(q1.X - q0.X);
    const auto dy = static_cast<double>(q1.Y - q0.Y);
    const double length = std::sqrt(dx * dx + dy * dy);
    if (length < static_cast<double>(Epsilon)) {
        throw ArgumentException("Expected line segment, not point.");
    }
    // The cross product divided by the length is the distance at right angles to the line through
    // q0 and q1. For (3, 4) and a line from (0, 0) to (10, 0) that is 40 / 10 = 4.
    return std::abs(dx * static_cast<double>(q0.Y - p.Y) - static_cast<double>(q0.X - p.X) * dy) / length;
}

int collisionOutcode(Vector2 aabbPosition, Vector2 aabbDimensions, Vector2 point) {
    const Vector2 farCorner = aabbPosition + aabbDimensions;
    int sides = 0;
    // A size of zero or less sets both opposite sides, so no point is ever inside such a box.
    // Points exactly on the border of a real box count as inside.
    sides |= aabbDimensions.X <= 0 || point.X < aabbPosition.X ? kLeftOfBox : 0;
    sides |= aabbDimensions.X <= 0 || point.X > farCorner.X ? kRightOfBox : 0;
    sides |= aabbDimensions.Y <= 0 || point.Y < aabbPosition.Y ? kAboveBox : 0;
    sides |= aabbDimensions.Y <= 0 || point.Y > farCorner.Y ? kBelowBox : 0;
    return sides;
}

bool CheckAABBvLineCollision(Vector2 aabbPosition, Vector2 aabbDimensions, Vector2 lineStart, Vector2 lineEnd) {
    const int endSides = collisionOutcode(aabbPosition, aabbDimensions, lineEnd);
    if (endSides == 0) {
        return true;
    }
    // Two clips settle it. Only rounding can ask for more, when the segment grazes a corner.
    constexpr int kMostClips = 8;
    for (int clip = 0; clip < kMostClips; ++clip) {
        const int startSides = collisionOutcode(aabbPosition, aabbDimensions, lineStart);
        // If both ends lie beyond the same side, the whole segment does, and it cannot meet the
        // box.
        if (startSides == 0 || (startSides & endSides) != 0) {
            return startSides == 0;
        }
        const Vector2 line = lineEnd - lineStart;
        // Moves the start along the line to the side it is beyond. The end is not beyond that
        // side, so the divisor is not zero. For a 10 by 10 box at the origin and a line from (-5,
        // 5) to (15, 5), the start becomes (0, 5), which is inside.
        if ((startSides & (kLeftOfBox | kRightOfBox)) != 0) {
            const float x = aabbPosition.X + ((startSides & kRightOfBox) != 0 ? aabbDimensions.X : 0);
            lineStart = {x, lineStart.Y + (x - lineStart.X) * line.Y / line.X};
        } else {
            const float y = aabbPosition.Y + ((startSides & kBelowBox) != 0 ? aabbDimensions.Y : 0);
            lineStart = {lineStart.X + (y - lineStart.Y) * line.X / line.Y, y};
        }
    }
    return true;
}

bool CheckAABBvLineCollision(Vector2 objectPosition, Vector2 objectDimensions, Vector2 lineStart, Vector2 lineEnd,
                             float lineWidth, float& collisionPoint) {
    const float halfWidth = lineWidth * 0.5f;
    const Vector2 line = lineEnd - lineStart;
    const Vector2 boundsCorner(lineStart.X + Min(line.X, 0.0f) - halfWidth,
                               lineStart.Y + Min(line.Y, 0.0f) - halfWidth);
    const Vector2 boundsSize(std::abs(line.X) + lineWidth, std::abs(line.Y) + lineWidth);
    // A cheap test with the upright bounds of the widened line spares most of the work below. When
    // it fails, collisionPoint is left as the caller set it.
    if (!CheckAABBvAABBCollision(objectPosition, objectDimensions, boundsCorner, boundsSize)) {
        return false;
    }

    // Turned so that the line runs along the X axis from the origin.
    const Vector2 near = objectPosition - lineStart;
    const Vector2 far = near + objectDimensions;
    const auto angle = static_cast<double>(std::atan2(line.Y, line.X));
    // Listed in order around the box, so that each corner and the next one form an edge.
    std::array<Vector2, 4> corners = {near, Vector2(far.X, near.Y), far, Vector2(near.X, far.Y)};
    for (Vector2& corner : corners) {
        corner = corner.RotatedBy(-angle);
    }

    const float length = line.Length();
    // Starts at the full length, so that only nearer contacts replace it. It keeps this value if
    // nothing meets.
    collisionPoint = length;
    bool meets = false;
    for (const Vector2 corner : corners) {
        if (std::abs(corner.Y) < halfWidth && corner.X >= 0 && corner.X < collisionPoint) {
            collisionPoint = corner.X;
            meets = true;
        }
    }
    // Catches a box wider than the line, whose corners all lie outside the strip. Each edge is
    // tested against both long sides of the strip, and the nearest crossing wins.
    for (size_t edge = 0; edge < corners.size(); ++edge) {
        for (const float side : {halfWidth, -halfWidth}) {
            if (const auto crossing = CrossLevelLine(side, length, corners[edge], corners[(edge + 1) % 4])) {
                collisionPoint = Min(collisionPoint, *crossing);
                meets = true;
            }
        }
    }
    return meets;
}

bool CheckAABBvLineCollision2(Vector2 aabbPosition, Vector2 aabbDimensions, Vector2 lineStart, Vector2 lineEnd) {
    float collisionPoint = 0;
    return Utils::RectangleLineCollision(aabbPosition, aabbPosition + aabbDimensions, lineStart, lineEnd) ||
           CheckAABBvLineCollision(aabbPosition, aabbDimensions, lineStart, lineEnd, 0.0001f, collisionPoint);
}

} // namespace sod::Collision
