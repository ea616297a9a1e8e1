#pragma once

#include "base/math/Vector2.h"

namespace sod::Utils {

// Angles are radians, clockwise on screen. `ToRotation`, `RotatedBy` and `AngleTo` are members of `Vector2`.

/// The unit vector that points that way.
Vector2 ToRotationVector2(float radians);

/// Interpolates along the shorter way round.
float AngleLerp(float curAngle, float targetAngle, float amount);
/// A step of at most `maxChange` along the shorter way round.
float AngleTowards(float curAngle, float targetAngle, float maxChange);
/// The velocity turned toward the target by at most `maxChange`, at the same speed.
Vector2 rotateTowards(Vector2 currentPosition, Vector2 currentVelocity, Vector2 targetPosition, float maxChange);

} // namespace sod::Utils
