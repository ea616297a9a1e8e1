#pragma once

#include "base/math/Vector4.h"

namespace sod {

/// Four 8-bit channels, in the memory order of an RGBA pixel. Nothing here clamps: a channel keeps the low 8 bits of
/// its result, and many tints rely on that wrap.
struct Color {
    uint8_t R = 0;
    uint8_t G = 0;
    uint8_t B = 0;
    uint8_t A = 0;

#define COLOR(name, red, green, blue, alpha) static const Color name;
#include "base/math/NamedColors.inc"
#undef COLOR

    constexpr Color() = default;
    /// Channels in 0..255.
    constexpr Color(int r, int g, int b, int a = 255) : R(ToByte(r)), G(ToByte(g)), B(ToByte(b)), A(ToByte(a)) {}
    /// Channels in 0..1.
    constexpr Color(float r, float g, float b, float a = 1)
        : R(Channel(r)), G(Channel(g)), B(Channel(b)), A(Channel(a)) {}
    /// The vector forms cap each channel at 1.
    constexpr explicit Color(Vector3 v) : Color(Min(v.X, 1), Min(v.Y, 1), Min(v.Z, 1)) {}
    constexpr explicit Color(Vector4 v) : Color(Min(v.X, 1), Min(v.Y, 1), Min(v.Z, 1), Min(v.W, 1)) {}
    constexpr Color(Color rgb, int a) : R(rgb.R), G(rgb.G), B(rgb.B), A(ToByte(a)) {}
    constexpr Color(Color rgb, float a) : R(rgb.R), G(rgb.G), B(rgb.B), A(Channel(a)) {}

    constexpr bool operator==(const Color&) const = default;

    /// Scales all four channels, truncating.
    constexpr Color operator*(float amount) const {
        return {ToInt(R * amount), ToInt(G * amount), ToInt(B * amount), ToInt(A * amount)};
    }
    constexpr Color& operator*=(float amount) { return *this = *this * amount; }
    static constexpr Color Multiply(Color color, float amount) { return color * amount; }

    /// Rounds each channel; the amount is not clamped.
    static constexpr Color Lerp(Color from, Color to, float amount) {
        return {Blend(from.R, to.R, amount), Blend(from.G, to.G, amount), Blend(from.B, to.B, amount),
                Blend(from.A, to.A, amount)};
    }

    constexpr Vector3 ToVector3() const { return {R / 255.0f, G / 255.0f, B / 255.0f}; }
    constexpr Vector4 ToVector4() const { return {ToVector3(), A / 255.0f}; }

    /// Red in the lowest byte, alpha in the highest.
    constexpr uint32_t PackedValue() const {
        return uint32_t{R} | uint32_t{G} << 8 | uint32_t{B} << 16 | uint32_t{A} << 24;
    }
    constexpr void SetPackedValue(uint32_t packed) { *this = FromPackedValue(packed); }
    static constexpr Color FromPackedValue(uint32_t packed) {
        return {ToInt(packed), ToInt(packed >> 8), ToInt(packed >> 16), ToInt(packed >> 24)};
    }

    /// The pixel or vertex colour as the engine takes it.
    constexpr uint32_t RenderColour() const { return PackedValue(); }
    constexpr uint16_t RGB565() const { return ToUShort((R >> 3) << 11 | (G >> 2) << 5 | B >> 3); }
    /// Red highest and alpha lowest, despite the name.
    constexpr uint16_t ARGB4444() const { return ToUShort((R >> 4) << 12 | (G >> 4) << 8 | (B >> 4) << 4 | A >> 4); }

    std::string ToString() const;

private:
    static constexpr uint8_t Channel(float fraction) { return ToByte(Round(fraction * 255)); }
    static constexpr int Blend(float from, float to, float amount) {
        return ToInt(Round(MathHelper::Lerp(from, to, amount)));
    }
};

#define COLOR(name, red, green, blue, alpha) inline constexpr Color Color::name{red, green, blue, alpha};
#include "base/math/NamedColors.inc"
#undef COLOR

} // namespace sod
