#pragma once

#include "base/math/Vector2.h"
#include "base/math/Vector4.h"

namespace sod::Collision {

/// The last slope pass put the box on a sloped platform.
inline bool stair = false;
/// The last slope pass let the box drop through a sloped platform.
inline bool stairFall = false;
/// Cleared by every slope pass.
inline bool sloping = false;
/// By slope value: whether such a slope moved the box in the last pass.
inline Array<bool, 5> cSlopes{};

/// Pushes a box out of the slopes that it overlaps; `fall` drops it through sloped platforms instead. The result is
/// the new position in X and Y and the new velocity in Z and W. Rewrites `up` and `down`.
Vector4 SlopeCollision(Vector2 oldPosition, Vector2 oldVelocity, int Width, int Height, float gravity = 0,
                       bool fall = false);

/// Keeps a walking box on the slope that falls away under it, by adding to its downward velocity. The result is laid
/// out like SlopeCollision's.
Vector4 WalkDownSlope(Vector2 Position, Vector2 Velocity, int Width, int Height, float gravity = 0);

} // namespace sod::Collision
