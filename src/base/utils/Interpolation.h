#pragma once

#include "base/math/Vector2.h"

#include <initializer_list>
#include <span>

namespace sod::Utils {

// Keeps the plain forms visible to code inside this namespace.
using sod::Max;
using sod::Round;
using sod::ToInt;

/// Unlike `sod::Clamp`, NaN counts as less than every number. The upper bound is tested first.
template <class V, class Low, class High>
constexpr auto Clamp(V value, Low min, High max) {
    return value != value ? static_cast<std::common_type_t<V, Low, High>>(min) : sod::Clamp(value, min, max);
}

constexpr double Lerp(double value1, double value2, double amount) {
    return (value2 - value1) * amount + value1;
}

/// Double when any of the operands is, else float.
template <class... Operands>
using Real = std::common_type_t<float, Operands...>;

/// Where t lies between `from` (0) and `to` (1).
template <Number A, Number B, Number C>
constexpr Real<A, B, C> GetLerpValue(A from, B to, C t, bool clamped = false) {
    using T = Real<A, B, C>;
    const T start = static_cast<T>(from);
    const T end = static_cast<T>(to);
    const T value = static_cast<T>(t);
    if (clamped && (start < end ? value < start : value > start)) {
        return 0;
    }
    if (clamped && (start < end ? value > end : value < end)) {
        return 1;
    }
    return (value - start) / (end - start);
}

constexpr auto UnclampedSmoothStep(Number auto min, Number auto max, Number auto x) {
    return GetLerpValue(min, max, x);
}

/// A straight ramp from 0 to 1, despite the name; `MathHelper::SmoothStep` is the curve.
constexpr auto SmoothStep(Number auto min, Number auto max, Number auto x) {
    return sod::Clamp(GetLerpValue(min, max, x), 0, 1);
}

/// Carries a value from one range into another.
constexpr float Remap(float fromValue, float fromMin, float fromMax, float toMin, float toMax, bool clamped = true) {
    return MathHelper::Lerp(toMin, toMax, GetLerpValue(fromMin, fromMax, fromValue, clamped));
}

/// Straight lines through two or more equally spaced stops, carried on beyond the first and the last.
float MultiLerp(float percent, std::span<const float> stops);

inline float MultiLerp(float percent, std::initializer_list<float> stops) {
    return MultiLerp(percent, std::span<const float>(stops));
}

/// From value1 to value2 and back as the percent goes from 0 to 1.
float WrappedLerp(float value1, float value2, float percent);
/// A cosine wave: 0 at 0 and 1, and 1 at 0.5.
float Turn01ToCyclic010(float value);
/// A triangle wave: 0 at whole numbers and 1 halfway between.
float PingPongFrom01To010(float value);

constexpr bool IsPowerOfTwo(int x) {
    return x != 0 && (x & (x - 1)) == 0;
}

/// Never negative for a positive modulus.
constexpr int ModulusPositive(int value, int modulus) {
    return Mod(Mod(value, modulus) + modulus, modulus);
}

constexpr int ToDirectionInt(bool value) {
    return value ? 1 : -1;
}

constexpr Vector2 Round(Vector2 vector) {
    return {Round(vector.X), Round(vector.Y)};
}

} // namespace sod::Utils
