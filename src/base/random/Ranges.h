#pragma once

#include "base/core/Numbers.h"

namespace sod {

/// A range to draw from, both bounds included. In a division the scale is the divisor on whichever side it stands.
struct IntRange {
    int Minimum = 0;
    int Maximum = 0;

    constexpr IntRange() = default;
    constexpr IntRange(int minimum, int maximum) : Minimum(minimum), Maximum(maximum) {}

    constexpr IntRange operator*(float scale) const { return {ToInt(Minimum * scale), ToInt(Maximum * scale)}; }
    constexpr IntRange operator/(float scale) const { return {ToInt(Minimum / scale), ToInt(Maximum / scale)}; }
    friend constexpr IntRange operator*(float scale, IntRange range) { return range * scale; }
    friend constexpr IntRange operator/(float scale, IntRange range) { return range / scale; }
    constexpr bool operator==(const IntRange&) const = default;
};

/// A range to draw from. In a division the scale is the divisor on whichever side it stands.
struct FloatRange {
    float Minimum = 0;
    float Maximum = 0;

    constexpr FloatRange() = default;
    constexpr FloatRange(float minimum, float maximum) : Minimum(minimum), Maximum(maximum) {}

    constexpr FloatRange operator*(float scale) const { return {Minimum * scale, Maximum * scale}; }
    constexpr FloatRange operator/(float scale) const { return {Minimum / scale, Maximum / scale}; }
    friend constexpr FloatRange operator*(float scale, FloatRange range) { return range * scale; }
    friend constexpr FloatRange operator/(float scale, FloatRange range) { return range / scale; }
    constexpr bool operator==(const FloatRange&) const = default;
};

} // namespace sod
