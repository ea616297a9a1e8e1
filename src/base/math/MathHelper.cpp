/*
 * Evaluates cubic curves between two values and wraps angles. SmoothStep is Hermite with flat
 * tangents and a clamped amount. Hermite works in double throughout, whereas CatmullRom forms its
 * coefficients in float and widens them before summing.
 */
#include "base/math/MathHelper.h"

#include <cmath>

namespace sod::MathHelper {

float Hermite(float from, float fromTangent, float to, float toTangent, float amount) {
    // The early returns make both ends exact, where the rounded sum of the terms might be slightly
    // off.
    if (amount == 0) {
        return from;
    }
    if (amount == 1) {
        return to;
    }
    const double a = ToDouble(from);
    const double b = ToDouble(to);
    const double tangentA = ToDouble(fromTangent);
    const double tangentB = ToDouble(toTangent);
    const double s = ToDouble(amount);
    const double cubic = (2 * a - 2 * b + tangentB + tangentA) * (s * s * s);
    const double quadratic = (3 * b - 3 * a - 2 * tangentA - tangentB) * (s * s);
    return ToFloat(cubic + quadratic + tangentA * s + a);
}

float SmoothStep(float from, float to, float amount) {
    // From 0 to 10, an amount of 0.25 gives 1.5625 and 0.5 gives 5.
    return Hermite(from, 0, to, 0, Clamp(amount, 0, 1));
}

float CatmullRom(float before, float from, float to, float after, float amount) {
    // The amount is not clamped. At 0 the terms reduce to from and at 1 to to, so neighbouring
    // segments meet.
    const double squared = ToDouble(amount) * ToDouble(amount);
    const double linear = ToDouble(2 * from) + ToDouble((to - before) * amount);
    const double quadratic = ToDouble(2 * before - 5 * from + 4 * to - after) * squared;
    const double cubic = ToDouble(3 * from - before - 3 * to + after) * (squared * ToDouble(amount));
    return ToFloat(0.5 * (linear + quadratic + cubic));
}

float WrapAngle(float angle) {
    // A hair wider than Pi, so that Pi and -Pi both come back unchanged.
    constexpr float kLimit = 3.141593f;
    constexpr float kTurn = 6.283185f;
    // The remainder is taken from the nearest whole number of turns, not the one below, so it lies
    // within half a turn of zero on either side: 4 gives about -2.283.
    const float wrapped = ToFloat(std::remainder(ToDouble(angle), 6.2831854820251465));
    if (wrapped <= -kLimit) {
        return wrapped + kTurn;
    }
    return wrapped > kLimit ? wrapped - kTurn : wrapped;
}

} // namespace sod::MathHelper
