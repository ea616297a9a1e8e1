#pragma once

#include <cstdint>
#include <string_view>

namespace sod::bake {

/// A well-mixed number that depends only on its arguments: the baker's only source of variety.
constexpr std::uint32_t Scatter(int x, int y, std::uint32_t seed) {
    std::uint32_t bits = seed * 0x9e3779b1u + static_cast<std::uint32_t>(x) * 0x85ebca6bu;
    bits = (bits ^ (bits >> 15)) * 0x2c1b3c6du + static_cast<std::uint32_t>(y) * 0xc2b2ae35u;
    bits = (bits ^ (bits >> 13)) * 0x297a2d39u;
    return bits ^ (bits >> 16);
}

/// `Scatter` reduced to 0 .. limit - 1.
constexpr int Pick(int x, int y, std::uint32_t seed, int limit) {
    return static_cast<int>(Scatter(x, y, seed) % static_cast<std::uint32_t>(limit));
}

constexpr std::uint32_t SeedOf(std::string_view name) {
    std::uint32_t seed = 1;
    for (const char letter : name) {
        seed = Scatter(letter, 0, seed);
    }
    return seed;
}

/// A repeatable run of numbers. Draw at most once per statement, or within braces, so that the order is fixed.
class Dice {
public:
    explicit constexpr Dice(std::uint32_t seed) : seed_(seed) {}

    /// From `low` to `high`, both included.
    constexpr int Roll(int low, int high) { return low + Pick(rolls_++, 0, seed_, high - low + 1); }
    constexpr bool OneIn(int odds) { return Roll(1, odds) == 1; }
    constexpr std::uint32_t NewSeed() { return Scatter(rolls_++, 1, seed_); }

private:
    std::uint32_t seed_;
    int rolls_ = 0;
};

/// Smooth noise from 0 to 255 with bumps `cell` pixels apart, repeating every `period` pixels (a multiple of `cell`).
constexpr int Billow(int x, int y, int cell, int period, std::uint32_t seed) {
    const int cells = period / cell;
    const int across = (x % period + period) % period;
    const int down = (y % period + period) % period;
    const auto knot = [&](int right, int below) {
        return Pick((across / cell + right) % cells, (down / cell + below) % cells, seed, 256);
    };
    const auto ease = [cell](int from, int to, int position) {
        const int t = position % cell * 256 / cell;
        return from + (to - from) * (t * t * (768 - 2 * t) >> 16) / 256;
    };
    return ease(ease(knot(0, 0), knot(1, 0), across), ease(knot(0, 1), knot(1, 1), across), down);
}

} // namespace sod::bake
