#pragma once

#include "base/math/Color.h"

namespace sod {

/// The positions of a colour picker's four sliders, each 0..1.
struct ColorSlidersSet {
    float Hue = 0;
    float Saturation = 0;
    float Luminance = 0;
    float Alpha = 1;

    void SetHSL(Color color);
    void SetHSL(Vector3 hsl);
    Color GetColor() const;
    Vector3 GetHSLVector() const { return {Hue, Saturation, Luminance}; }
    void ApplyToMainLegacyBars() const;
};

} // namespace sod
