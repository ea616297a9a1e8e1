#include "game/state/Hsl.h"

namespace sod::Main {

namespace {

/// One channel, from 0 to 1, for a hue already shifted to that channel's place on the wheel.
double hue2rgb(double hue, double darkest, double brightest) {
    if (hue < 0) {
        hue += 1;
    }
    if (hue > 1) {
        hue -= 1;
    }
    if (6 * hue < 1) {
        return darkest + (brightest - darkest) * 6 * hue;
    }
    if (2 * hue < 1) {
        return brightest;
    }
    if (3 * hue < 2) {
        return darkest + (brightest - darkest) * (2.0 / 3.0 - hue) * 6;
    }
    return darkest;
}

int ToChannel(double fraction) {
    return ToInt(Round(fraction * 255));
}

} // namespace

Color hslToRgb(float hue, float saturation, float luminosity, std::uint8_t a) {
    const double lightness = ToDouble(luminosity);
    if (saturation == 0) {
        const int grey = ToChannel(lightness);
        return Color(grey, grey, grey, a);
    }
    const double brightest = luminosity < 0.5f ? (ToDouble(saturation) + 1) * lightness
                                               : ToDouble(saturation + luminosity - saturation * luminosity);
    const double darkest = 2 * lightness - brightest;
    const auto channel = [&](double shift) { return ToChannel(hue2rgb(ToDouble(hue) + shift, darkest, brightest)); };
    return Color(channel(1.0 / 3.0), channel(0), channel(-1.0 / 3.0), a);
}

Color hslToRgb(Vector3 hslVector) {
    return hslToRgb(hslVector.X, hslVector.Y, hslVector.Z);
}

void hslToRgb(Color& color, float hue, float saturation, float luminosity, std::uint8_t a) {
    color = hslToRgb(hue, saturation, luminosity, a);
}

Vector3 rgbToHsl(Color color) {
    const auto [red, green, blue] = color.ToVector3();
    const float brightest = Max(red, green, blue);
    const float darkest = Min(red, green, blue);
    const float lightness = (brightest + darkest) * 0.5f;
    if (brightest == darkest) {
        return {0, 0, lightness};
    }

    const float spread = brightest - darkest;
    const float saturation = spread / (lightness > 0.5f ? 2 - brightest - darkest : brightest + darkest);
    float sextant = 0;
    if (brightest == blue) {
        sextant = (red - green) / spread + 4;
    } else if (brightest == green) {
        sextant = (blue - red) / spread + 2;
    } else {
        sextant = (green - blue) / spread + (green < blue ? 6 : 0);
    }
    return {sextant / 6, saturation, lightness};
}

} // namespace sod::Main
