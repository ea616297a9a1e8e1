#include "bake/kit/Rgba.h"

#include <cstdlib>

namespace sod::bake {

Rgba Over(Rgba top, Rgba bottom) {
    if (top.a == 255 || bottom.a == 0) {
        return top;
    }
    if (top.a == 0) {
        return bottom;
    }
    const int topWeight = top.a * 255;
    const int bottomWeight = bottom.a * (255 - top.a);
    const int total = topWeight + bottomWeight;
    const auto channel = [&](int upper, int lower) {
        return static_cast<std::uint8_t>((upper * topWeight + lower * bottomWeight) / total);
    };
    return {channel(top.r, bottom.r), channel(top.g, bottom.g), channel(top.b, bottom.b),
            static_cast<std::uint8_t>(total / 255)};
}

Rgba Hue(int degrees) {
    const auto channel = [degrees](int peak) {
        const int distance = std::abs(((degrees - peak) % 360 + 540) % 360 - 180);
        return static_cast<std::uint8_t>(std::clamp((120 - distance) * 255 / 60, 0, 255));
    };
    return {channel(0), channel(120), channel(240), 255};
}

Ramp Ramp::Around(Rgba base) {
    constexpr Rgba kCoolShadow = Hex(0x261840);
    constexpr Rgba kSunlight = Hex(0xfff6d6);
    return {
        {Mix(base, kInk, 66), Mix(base, kCoolShadow, 28), base, Mix(base, kSunlight, 24), Mix(base, kSunlight, 62)}};
}

Ramp Ramp::Tinted(Rgba tint, int percent) const {
    Ramp result = *this;
    for (Rgba& shade : result.shades) {
        shade = Mix(shade, tint, percent).WithAlpha(shade.a);
    }
    return result;
}

} // namespace sod::bake
