// All channels of a colour in one register, so that light is blended as quickly as a single number.
#pragma once

#include <bit>
#include <limits>

#include "base/math/Color.h"

namespace sod {

/// Red, green, blue and alpha.
using Channels = float __attribute__((vector_size(16)));

[[gnu::always_inline]] inline Channels ToChannels(Color color) {
    using Bytes = std::uint8_t __attribute__((vector_size(4)));
    return __builtin_convertvector(std::bit_cast<Bytes>(color), Channels);
}

[[gnu::always_inline]] inline Channels ToChannels(Vector3 light) {
    return __builtin_shufflevector(Channels{light.X, light.Y}, Channels{light.Z}, 0, 1, 4, 5);
}

[[gnu::always_inline]] inline Vector3 ToVector3(Channels channels) {
    return {channels[0], channels[1], channels[2]};
}

/// What `Color::Lerp` gives, as long as the amount is from 0 to 1.
[[gnu::always_inline]] inline Channels Blended(Channels from, Channels to, float amount) {
    // Beside so large a number the fraction is rounded away.
    constexpr float kWhole = 1 / std::numeric_limits<float>::epsilon();
    return from + (to - from) * amount + kWhole - kWhole;
}

/// From channels that run to 255 and beyond. Drops the fractions.
[[gnu::always_inline]] inline Color ToColor(Channels channels) {
    using Whole = std::int32_t __attribute__((vector_size(16)));
    using Bytes = std::uint8_t __attribute__((vector_size(4)));
    constexpr Channels kFull{255, 255, 255, 255};
    const Whole whole = __builtin_convertvector(channels < kFull ? channels : kFull, Whole);
    return std::bit_cast<Color>(__builtin_convertvector(whole, Bytes));
}

[[gnu::always_inline]] inline Color ToColor(Channels channels, int alpha) {
    Color color = ToColor(channels);
    color.A = static_cast<std::uint8_t>(alpha);
    return color;
}

} // namespace sod
