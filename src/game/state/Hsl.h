// Conversions between colours and hue, saturation and lightness, each from 0 to 1.
#pragma once

#include "base/math/Color.h"
#include "base/math/Vector3.h"

namespace sod::Main {

/// A hue just outside 0 to 1 wraps around once.
Color hslToRgb(float hue, float saturation, float luminosity, std::uint8_t a = 255);
Color hslToRgb(Vector3 hslVector);
void hslToRgb(Color& color, float hue, float saturation, float luminosity, std::uint8_t a = 255);

/// Hue in X, saturation in Y and lightness in Z.
Vector3 rgbToHsl(Color color);

} // namespace sod::Main
