/*
 * Looks noise up in one table of 1024 values, which the flat, grid and smoothed forms share.
 * Dynamic forms pass the same values through Animate.
 */
#include "unwired/render/effects/NoiseHelper.h"

namespace sod::NoiseHelper {
namespace {

constexpr int RANDOM_SEED = 1;
constexpr int NOISE_2D_SIZE = 32;
// Masking works as a remainder only because the size is a power of two.
constexpr int NOISE_2D_SIZE_MASK = NOISE_2D_SIZE - 1;
constexpr int NOISE_SIZE_MASK = NOISE_2D_SIZE * NOISE_2D_SIZE - 1;

float Animate(float value, float time) {
    // For a value and a time fraction in 0 to 1 the result stays in 0 to 1: value 0.25 gives 0.5
    // at time 0 and 1 at time 0.25.
    return Abs(Abs(value - std::fmod(time, 1.0f)) - 0.5f) * 2;
}

template <class Field>
float Smoothed(Vector2 position, Field field) {
    // Blends four neighbouring cells: X 0.25 becomes 2.5, halfway between columns 2 and 3.
    position *= 10;
    const int x = ToInt(std::floor(position.X));
    const int y = ToInt(std::floor(position.Y));
    const auto column = [&](int at) { return MathHelper::Lerp(field(at, y), field(at, y + 1), position.Y - y); };
    return MathHelper::Lerp(column(x), column(x + 1), position.X - x);
}

} // namespace

float GetStaticNoise(int index) {
    // Filled once, on first use, from a fixed seed, so each run gets the same values.
    static const auto StaticNoise = [] {
        Array<float, NOISE_SIZE_MASK + 1> values{};
        UnifiedRandom random(RANDOM_SEED);
        std::ranges::generate(values, [&] { return random.NextFloat(); });
        return values;
    }();
    // The mask folds any index into the table: 1024 becomes 0 and -1 becomes 1023.
    return StaticNoise[index & NOISE_SIZE_MASK];
}

float GetDynamicNoise(int index, float time) {
    return Animate(GetStaticNoise(index), time);
}

float GetStaticNoise(int x, int y) {
    return GetStaticNoise((y & NOISE_2D_SIZE_MASK) * NOISE_2D_SIZE + (x & NOISE_2D_SIZE_MASK));
}

float GetDynamicNoise(int x, int y, float time) {
    return Animate(GetStaticNoise(x, y), time);
}

float GetStaticNoise(Vector2 position) {
    return Smoothed(position, [](int x, int y) { return GetStaticNoise(x, y); });
}

float GetDynamicNoise(Vector2 position, float time) {
    return Smoothed(position, [time](int x, int y) { return GetDynamicNoise(x, y, time); });
}

} // namespace sod::NoiseHelper
