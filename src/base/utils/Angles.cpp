/*
 * Converts angles to directions and turns one angle toward another the short way round. Both
 * turning functions move one angle by a full turn when the direct path is longer than half a turn,
 * then wrap the result.
 */
#include "base/utils/Angles.h"

#include <cmath>

namespace sod::Utils {

using MathHelper::TwoPi;
using MathHelper::WrapAngle;

Vector2 ToRotationVector2(float radians) {
    return {std::cos(ToDouble(radians)), std::sin(ToDouble(radians))};
}

float AngleLerp(float curAngle, float targetAngle, float amount) {
    float goal = targetAngle;
    if (targetAngle < curAngle) {
        // From 3 to -3 the way up is about 0.28 and the way down 6, so the goal becomes about
        // 3.28. An exact half turn goes upward, here and in the other branch.
        if (targetAngle + TwoPi - curAngle <= curAngle - targetAngle) {
            goal += TwoPi;
        }
    } else if (targetAngle > curAngle) {
        if (targetAngle - curAngle > curAngle - (targetAngle - TwoPi)) {
            goal -= TwoPi;
        }
    } else {
        // Returned as it came, without wrapping.
        return curAngle;
    }
    return WrapAngle(MathHelper::Lerp(curAngle, goal, amount));
}

float AngleTowards(float curAngle, float targetAngle, float maxChange) {
    float current = WrapAngle(curAngle);
    const float target = WrapAngle(targetAngle);
    if (Abs(target - current) > MathHelper::Pi) {
        // Both angles are wrapped, so a single full turn is enough to bring them within half a
        // turn of each other.
        current += current < target ? TwoPi : -TwoPi;
    }
    // `maxChange` must not be negative, or the bounds would be reversed. Limiting the step to the
    // remaining difference prevents overshooting.
    return WrapAngle(current + MathHelper::Clamp(target - current, -maxChange, maxChange));
}

Vector2 rotateTowards(Vector2 currentPosition, Vector2 currentVelocity, Vector2 targetPosition, float maxChange) {
    const float heading =
        AngleTowards(currentVelocity.ToRotation(), currentPosition.AngleTo(targetPosition), maxChange);
    return ToRotationVector2(heading) * currentVelocity.Length();
}

} // namespace sod::Utils
