#pragma once

#include "base/math/Vector2.h"

namespace sod::Collision {

/// The tolerance of the segment routines, in pixels. It is generous on purpose.
inline constexpr float Epsilon = 2.7182817f;

/// Where two segments meet: nowhere, at one point, or along a stretch given by its two ends.
List<Vector2> CheckLinevLine(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2);
/// The overlap of two segments that lie on one line.
List<Vector2> OneDimensionalIntersection(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2);
/// The ends of the overlap of [0, 1] with the interval between two values.
List<float> FindOverlapPoints(float relativePoint1, float relativePoint2);
/// Whether p is within Epsilon of the line through a1 and a2.
bool PointOnLine(Vector2 p, Vector2 a1, Vector2 a2);
/// The distance from p to the line through q0 and q1. Throws if those are closer together than Epsilon.
double DistFromSeg(Vector2 p, Vector2 q0, Vector2 q1);

/// Whether two boxes overlap; touching is not enough.
inline bool CheckAABBvAABBCollision(Vector2 position1, Vector2 dimensions1, Vector2 position2, Vector2 dimensions2) {
    return position1.X < position2.X + dimensions2.X && position1.Y < position2.Y + dimensions2.Y &&
           position1.X + dimensions1.X > position2.X && position1.Y + dimensions1.Y > position2.Y;
}

/// On which sides of a box a point lies: 1 left, 2 above, 4 right, 8 below.
int collisionOutcode(Vector2 aabbPosition, Vector2 aabbDimensions, Vector2 point);
/// Whether a segment meets a box.
bool CheckAABBvLineCollision(Vector2 aabbPosition, Vector2 aabbDimensions, Vector2 lineStart, Vector2 lineEnd);
/// Whether a thick line meets a box. If so, `collisionPoint` is the distance along the line at which it first does.
bool CheckAABBvLineCollision(Vector2 objectPosition, Vector2 objectDimensions, Vector2 lineStart, Vector2 lineEnd,
                             float lineWidth, float& collisionPoint);
/// Whether a segment meets a box, grazing included.
bool CheckAABBvLineCollision2(Vector2 aabbPosition, Vector2 aabbDimensions, Vector2 lineStart, Vector2 lineEnd);

} // namespace sod::Collision
