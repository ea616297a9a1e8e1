#pragma once

#include "base/core/Array.h"
#include "base/math/Rectangle.h"
#include "base/random/Ranges.h"

#include <span>

namespace sod {

/// The game's general generator (subtractive, after Knuth). A seed decides a world, so every value and the number of
/// samples each operation takes are fixed for good. Not safe to share between threads.
class UnifiedRandom {
public:
    /// Seeded differently on each run.
    UnifiedRandom();
    explicit UnifiedRandom(int seed) { SetSeed(seed); }

    /// Restarts the stream. A seed and its negative give the same one.
    void SetSeed(int seed);

    /// 0 to 2147483646.
    int Next() { return InternalSample(); }
    /// 0 to maxValue - 1. Takes a sample even when there is no choice.
    int Next(int maxValue) { return static_cast<int>(Sample() * maxValue); }
    /// minValue to maxValue - 1. The bounds are not checked.
    int Next(int minValue, int maxValue);
    /// Both bounds included.
    int Next(IntRange range) { return Next(range.Minimum, range.Maximum + 1); }
    /// At least 0 and below 1.
    double NextDouble() { return Sample(); }
    /// One sample to a byte.
    void NextBytes(std::span<uint8_t> buffer);

    /// 0 to 1; rounding can give exactly 1.
    float NextFloat();
    float NextFloat(FloatRange range) { return range.Minimum + (range.Maximum - range.Minimum) * NextFloat(); }
    /// -1 to 1.
    float NextFloatDirection() { return NextFloat() * 2 - 1; }

    /// One of the listed values: `NextFromList({ItemID::Wood, ItemID::Gel})`.
    template <class T>
    T NextFromList(std::initializer_list<T> choices) {
        return NextFromList<std::initializer_list<T>>(choices);
    }
    /// One element of an array, list or span; throws when it is empty.
    template <class Range>
    auto NextFromList(const Range& choices) {
        const int count = ToInt(std::size(choices));
        return std::begin(choices)[CheckIndex(Next(count), count)];
    }
    /// The element itself, not a copy.
    template <class Range>
    auto& NextFromCollection(Range& choices) {
        const int count = ToInt(std::size(choices));
        return std::begin(choices)[CheckIndex(Next(count), count)];
    }

    // X is always drawn before Y.
    Vector2 NextVector2Square(float min, float max);
    Vector2 NextVector2FromRectangle(Rectangle rect);
    Vector2 NextVector2Unit(float startRotation = 0, float rotationRange = MathHelper::TwoPi);
    /// A point inside the ellipse, denser toward its centre.
    Vector2 NextVector2Circular(float circleHalfWidth, float circleHalfHeight);
    Vector2 NextVector2CircularEdge(float circleHalfWidth, float circleHalfHeight);

private:
    static constexpr int MBIG = 2147483647;
    static constexpr int MSEED = 161803398;
    static constexpr int MZ = 0;
    static constexpr int kLastEntry = 55;

    // Generating a world takes a great many samples, so these are inline, and nothing is checked that cannot fail: a
    // sample is below 1, and what it is scaled to always fits.
    int InternalSample() {
        if (inext == inextp) [[unlikely]] {
            RenewEntries();
        }
        return SeedArray.data()[++inext];
    }
    double Sample() { return InternalSample() * (1.0 / MBIG); }
    double GetSampleForLargeRange();
    /// Renews all entries at once, to be handed out one by one.
    void RenewEntries();

    /// The last entry that was handed out, and the last that can be.
    int inext = 0;
    int inextp = 0;
    /// Entry 0 is never used.
    Array<int, kLastEntry + 1> SeedArray;
};

} // namespace sod
