#pragma once

#include "base/math/Color.h"

namespace sod::Utils {

constexpr Color ColorLerp_BlackToWhite(float percent) {
    return Color::Lerp(Color::Black, Color::White, percent);
}

/// One colour seen through another.
constexpr Color MultiplyRGBA(Color first, Color second) {
    return {first.R * second.R / 255, first.G * second.G / 255, first.B * second.B / 255, first.A * second.A / 255};
}

/// The same, but opaque.
constexpr Color MultiplyRGB(Color first, Color second) {
    return {MultiplyRGBA(first, second), 255};
}

/// "rrggbb"
std::string Hex3(Color color);
/// "rrggbbaa"
std::string Hex4(Color color);

} // namespace sod::Utils
