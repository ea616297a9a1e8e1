/*
 * Computes the double-precision curves, clamping, rotation and text form. Unlike its float
 * counterpart, it writes the curve polynomials out on whole vectors.
 */
#include "base/math/Vector2D.h"

#include <cmath>
#include <fmt/format.h>

namespace sod {

// The lower bound is applied last and therefore wins: bounds 5 and 2 turn 3 into 2, then into 5.
Vector2D Vector2D::Clamp(Vector2D value, Vector2D min, Vector2D max) {
    return Max(Min(value, max), min);
}

Vector2D Vector2D::CatmullRom(Vector2D before, Vector2D from, Vector2D to, Vector2D after, double amount) {
    const Vector2D quadratic = (2 * before - 5 * from + 4 * to - after) * (amount * amount);
    const Vector2D cubic = (3 * from - before - 3 * to + after) * (amount * amount * amount);
    return 0.5 * (2 * from + (to - before) * amount + quadratic + cubic);
}

// The early returns give the end points exactly, free of rounding from the polynomial. Other
// amounts, even outside 0..1, go through it.
Vector2D Vector2D::Hermite(Vector2D from, Vector2D fromTangent, Vector2D to, Vector2D toTangent, double amount) {
    if (Abs(amount) <= DoubleEpsilon) {
        return from;
    }
    if (amount == 1) {
        return to;
    }
    const Vector2D cubic = (2 * from - 2 * to + toTangent + fromTangent) * (amount * amount * amount);
    const Vector2D quadratic = (3 * to - 3 * from - 2 * fromTangent - toTangent) * (amount * amount);
    return cubic + quadratic + fromTangent * amount + from;
}

// With zero tangents, an amount of 0.25 covers 0.15625 of the way.
Vector2D Vector2D::SmoothStep(Vector2D from, Vector2D to, double amount) {
    return Hermite(from, Zero, to, Zero, sod::Clamp(amount, 0, 1));
}

Vector2D Vector2D::RotatedBy(double radians, Vector2D center) const {
    const double cosine = std::cos(radians);
    const double sine = std::sin(radians);
    const Vector2D offset = *this - center;
    return center + Vector2D(offset.X * cosine - offset.Y * sine, offset.X * sine + offset.Y * cosine);
}

std::string Vector2D::ToString() const {
    return fmt::format("{{X:{} Y:{}}}", X, Y);
}

} // namespace sod
