/*
 * Turns a seed into 55 table entries and hands them out as samples, renewing the whole table when
 * it runs out. Seeding only prepares the table; the first draw triggers the first renewal. The
 * ranges, floats and vectors all consume that one stream, so the number and order of draws in each
 * function affect everything drawn later.
 */
#include "base/random/UnifiedRandom.h"

#include "base/core/Clock.h"

#include <cmath>

namespace sod {

UnifiedRandom::UnifiedRandom() : UnifiedRandom(Clock::DefaultSeed()) {}

void UnifiedRandom::SetSeed(int seed) {
    const auto wrapped = [](int value) { return value < MZ ? value + MBIG : value; };

    SeedArray.Fill(MZ);
    // INT32_MIN has no positive counterpart in an int, so the largest int stands in for its
    // magnitude.
    int previous = MSEED - (seed == INT32_MIN ? MBIG : Abs(seed));
    int current = 1;
    SeedArray[kLastEntry] = previous;
    for (int i = 1; i < kLastEntry; i++) {
        // 21 and 55 share no factor, so the steps 21, 42, 8, 29 and so on reach each of the
        // entries 1 to 54 exactly once.
        SeedArray[21 * i % kLastEntry] = current;
        previous = std::exchange(current, wrapped(previous - current));
    }
    for (int pass = 0; pass < 4; pass++) {
        for (int i = 1; i <= kLastEntry; i++) {
            // Works in place, so order matters: entry 1 reads entry 32 before its turn, but entry
            // 25 reads entry 1 as already changed in this pass.
            SeedArray[i] = wrapped(SeedArray[i] - SeedArray[1 + (i + 30) % kLastEntry]);
        }
    }
    // Equal positions make the next sample renew the table first.
    inext = 0;
    inextp = 0;
}

void UnifiedRandom::RenewEntries() {
    // Plain loops, which the compiler vectorises.
    int* const entries = SeedArray.data();
    // Brings a difference back to 0..MBIG - 1 without branching. For -5 the shift gives all ones,
    // so MBIG is added and the result is 2147483642; a difference of exactly MBIG is lowered by
    // one.
    const auto subtract = [](int entry, int other) {
        int sample = entry - other;
        sample -= ToInt(sample == MBIG);
        return sample + ((sample >> 31) & MBIG);
    };
    constexpr int kLag = 21;
    constexpr int kWrap = kLastEntry - kLag;
    for (int i = 1; i <= kWrap; i++) {
        entries[i] = subtract(entries[i], entries[i + kLag]);
    }
    // Entry 35 reads entry 1, which the first loop has already renewed. Swapping the loops would
    // change the stream.
    for (int i = kWrap + 1; i <= kLastEntry; i++) {
        entries[i] = subtract(entries[i], entries[i - kWrap]);
    }
    inext = 0;
    inextp = kLastEntry;
}

double UnifiedRandom::GetSampleForLargeRange() {
    const int magnitude = InternalSample();
    const bool negative = InternalSample() % 2 == 0;
    // Takes two samples, one for size and one for sign. The sum lies in 0..4294967292, so the
    // quotient stays below 1.
    return ((negative ? -magnitude : magnitude) + 2147483646.0) / 4294967293.0;
}

int UnifiedRandom::Next(int minValue, int maxValue) {
    // Widened before subtracting, since bounds such as -2000000000 and 2000000000 lie further
    // apart than an int can hold.
    const double range = ToDouble(int64_t{maxValue} - minValue);
    if (range <= MBIG) {
        return minValue + static_cast<int>(Sample() * range);
    }
    return ToInt(minValue + ToLong(GetSampleForLargeRange() * range));
}

void UnifiedRandom::NextBytes(std::span<uint8_t> buffer) {
    for (uint8_t& byte : buffer) {
        byte = ToByte(InternalSample());
    }
}

float UnifiedRandom::NextFloat() {
    return ToFloat(Sample());
}

Vector2 UnifiedRandom::NextVector2Square(float min, float max) {
    // Separate statements fix which sample goes to X.
    const float x = NextFloat({min, max});
    const float y = NextFloat({min, max});
    return {x, y};
}

Vector2 UnifiedRandom::NextVector2FromRectangle(Rectangle rect) {
    return rect.TopLeft() + rect.Size() * NextVector2Square(0, 1);
}

Vector2 UnifiedRandom::NextVector2Unit(float startRotation, float rotationRange) {
    const double angle = ToDouble(NextFloat() * rotationRange + startRotation);
    return {std::cos(angle), std::sin(angle)};
}

Vector2 UnifiedRandom::NextVector2Circular(float circleHalfWidth, float circleHalfHeight) {
    // The angle is drawn before the distance. Scaling by an evenly spread factor is what crowds
    // points toward the centre.
    const Vector2 edge = NextVector2CircularEdge(circleHalfWidth, circleHalfHeight);
    return edge * NextFloat();
}

Vector2 UnifiedRandom::NextVector2CircularEdge(float circleHalfWidth, float circleHalfHeight) {
    return NextVector2Unit() * Vector2(circleHalfWidth, circleHalfHeight);
}

} // namespace sod
