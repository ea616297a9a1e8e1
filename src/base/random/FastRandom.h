#pragma once

#include "base/core/Numbers.h"

namespace sod {

/// The generator of `FastRandom`, on a seed that the caller holds.
namespace Utils {

inline constexpr uint64_t RANDOM_MULTIPLIER = 25214903917;
inline constexpr uint64_t RANDOM_ADD = 11;
inline constexpr uint64_t RANDOM_MASK = (uint64_t{1} << 48) - 1;

constexpr uint64_t RandomNextSeed(uint64_t seed) {
    return (seed * RANDOM_MULTIPLIER + RANDOM_ADD) & RANDOM_MASK;
}

/// Advances the seed and gives its top `bits` bits.
constexpr int RandomNext(uint64_t& seed, int bits) {
    seed = RandomNextSeed(seed);
    return ToInt(seed >> (48 - bits));
}

/// At least 0 and below 1.
constexpr float RandomFloat(uint64_t& seed) {
    return ToFloat(RandomNext(seed, 24)) * 0x1p-24f;
}

/// 0 to max - 1, without bias; may advance the seed more than once.
constexpr int RandomInt(uint64_t& seed, int max) {
    if ((max & (max - 1)) == 0) {
        return ToInt(int64_t{max} * RandomNext(seed, 31) >> 31);
    }
    while (true) {
        const int bits = RandomNext(seed, 31);
        const int value = bits % max;
        if (bits - value + (max - 1) >= 0) {
            return value;
        }
    }
}

constexpr int RandomInt(uint64_t& seed, int min, int max) {
    return min + RandomInt(seed, max - min);
}

} // namespace Utils

/// A 48-bit linear congruential generator: cheap to copy, and easy to key on a position.
struct FastRandom {
    uint64_t Seed = 0;

    constexpr FastRandom() = default;
    constexpr explicit FastRandom(uint64_t seed) : Seed(seed) {}
    constexpr explicit FastRandom(int seed) : Seed(static_cast<uint64_t>(seed)) {}
    static FastRandom CreateWithRandomSeed();

    /// Another stream, the same for the same seed and modifier.
    [[nodiscard]] constexpr FastRandom WithModifier(uint64_t modifier) const {
        return FastRandom(Seed ^ Utils::RandomNextSeed(modifier));
    }
    [[nodiscard]] constexpr FastRandom WithModifier(int x, int y) const {
        const auto row = static_cast<uint64_t>(y);
        return WithModifier(static_cast<uint64_t>(x) + 2654435769u + (row << 6) + (row >> 2));
    }

    constexpr void NextSeed() { Seed = Utils::RandomNextSeed(Seed); }
    constexpr int Next(int max) { return Utils::RandomInt(Seed, max); }
    constexpr int Next(int min, int max) { return Utils::RandomInt(Seed, min, max); }
    constexpr float NextFloat() { return Utils::RandomFloat(Seed); }
    /// From -1 to 1, not from 0: world generation's odds depend on that.
    constexpr double NextDouble() { return ToDouble(ToFloat(NextBits(32)) * 0x1p-31f); }

private:
    constexpr int NextBits(int bits) { return Utils::RandomNext(Seed, bits); }
};

} // namespace sod
