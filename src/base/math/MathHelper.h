#pragma once

#include "base/core/Numbers.h"

/// Single-precision constants and scalar curves.
namespace sod::MathHelper {

inline constexpr float E = 2.7182817f;
inline constexpr float Log10E = 0.4342945f;
inline constexpr float Log2E = 1.442695f;
inline constexpr float Pi = 3.1415927f;
inline constexpr float PiOver2 = 1.5707964f;
inline constexpr float PiOver4 = 0.7853982f;
inline constexpr float TwoPi = 6.2831855f;

constexpr float Clamp(float value, float min, float max) {
    return sod::Clamp(value, min, max);
}

constexpr float Min(float a, float b) {
    return sod::Min(a, b);
}

constexpr float Max(float a, float b) {
    return sod::Max(a, b);
}

/// The amount is not clamped.
constexpr float Lerp(float from, float to, float amount) {
    return from + (to - from) * amount;
}

constexpr float Distance(float a, float b) {
    return Abs(a - b);
}

constexpr float Barycentric(float a, float b, float c, float amountB, float amountC) {
    return a + (b - a) * amountB + (c - a) * amountC;
}

constexpr float ToDegrees(float radians) {
    return ToFloat(ToDouble(radians) * 57.295779513082323);
}

constexpr float ToRadians(float degrees) {
    return ToFloat(ToDouble(degrees) * 0.017453292519943295);
}

/// The cubic between two values with the given tangents; exact at both ends.
float Hermite(float from, float fromTangent, float to, float toTangent, float amount);
/// Eases in and out, the amount clamped to 0..1.
float SmoothStep(float from, float to, float amount);
/// The spline between `from` and `to`, shaped by their neighbours.
float CatmullRom(float before, float from, float to, float after, float amount);
/// The same angle within -Pi..Pi, both ends included.
float WrapAngle(float angle);

} // namespace sod::MathHelper
