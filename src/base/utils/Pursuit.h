#pragma once

#include "base/math/Vector2.h"

namespace sod::Utils {

/// How to catch a moving target; all zero when it cannot be caught.
struct ChaseResults {
    bool InterceptionHappens = false;
    Vector2 InterceptionPosition;
    float InterceptionTime = 0;
    Vector2 ChaserVelocity;
};

/// The real roots of ax² + bx + c; false, with both zero, when there are none.
bool SolveQuadratic(float a, float b, float c, float& result1, float& result2);

ChaseResults GetChaseResults(Vector2 chaserPosition, float chaserSpeed, Vector2 runnerPosition, Vector2 runnerVelocity);

/// Aims a shot higher to make up for the drop that sets in after `framesOfLenience`.
Vector2 FactorAcceleration(Vector2 currentVelocity, float timeToInterception, Vector2 descendOfProjectile,
                           int framesOfLenience);

} // namespace sod::Utils
