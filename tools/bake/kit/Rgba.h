#pragma once

#include <algorithm>
#include <array>
#include <cstdint>

namespace sod::bake {

/// A colour with straight (not premultiplied) alpha. The default is fully transparent.
struct Rgba {
    std::uint8_t r = 0;
    std::uint8_t g = 0;
    std::uint8_t b = 0;
    std::uint8_t a = 0;

    constexpr bool operator==(const Rgba&) const = default;
    constexpr bool visible() const { return a != 0; }
    constexpr Rgba WithAlpha(int alpha) const {
        return {r, g, b, static_cast<std::uint8_t>(std::clamp(alpha, 0, 255))};
    }
};

/// An opaque colour from 0xRRGGBB.
constexpr Rgba Hex(std::uint32_t rgb) {
    return {static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8), static_cast<std::uint8_t>(rgb),
            255};
}

inline constexpr Rgba kClear{};
inline constexpr Rgba kWhite = Hex(0xffffff);
inline constexpr Rgba kBlack = Hex(0x000000);
/// The plum black that outlines and shadows lean towards.
inline constexpr Rgba kInk = Hex(0x1c1424);

/// `from` moved towards `to` by `percent` (0 to 100), alpha included.
constexpr Rgba Mix(Rgba from, Rgba to, int percent) {
    const auto channel = [percent](int first, int second) {
        return static_cast<std::uint8_t>((first * (100 - percent) + second * percent + 50) / 100);
    };
    return {channel(from.r, to.r), channel(from.g, to.g), channel(from.b, to.b), channel(from.a, to.a)};
}

/// `top` painted over `bottom`.
Rgba Over(Rgba top, Rgba bottom);

/// A fully saturated, bright colour; `degrees` 0 is red.
Rgba Hue(int degrees);

/// The five steps of a ramp.
enum Shade : int { kOutline, kShadow, kBase, kLight, kGlint };

/// The shades of one material, darkest first.
struct Ramp {
    std::array<Rgba, 5> shades;

    /// Steps beyond either end give that end.
    constexpr Rgba operator[](int shade) const { return shades[static_cast<std::size_t>(std::clamp(shade, 0, 4))]; }

    /// A ramp around `base`, with cool shadows and warm lights.
    static Ramp Around(Rgba base);
    /// Every shade moved towards `tint`.
    Ramp Tinted(Rgba tint, int percent) const;
    /// Every shade moved towards the base shade: the same material with less contrast.
    Ramp Flattened(int percent) const { return Tinted(shades[kBase], percent); }
};

} // namespace sod::bake
