/*
 * Converts floats to and from 16-bit halves by moving bit fields. Packing sets the sign aside,
 * rebiases the exponent and rounds the mantissa from 23 bits to 10; unpacking widens the fields
 * again and is exact for finite halves.
 */
#include "base/math/HalfVector2.h"

#include <bit>

namespace sod {
namespace {

constexpr int kExponentBiasGap = 112;
constexpr uint32_t kHalfInfinity = 0x7C00;
constexpr uint32_t kHiddenBit = 1 << 23;

// Adds just under half of the dropped part, plus one when the kept part is odd, so ties go to
// even: with a shift of 1, both 3 and 5 give 2. The shift must be at least 1.
uint32_t ShiftRoundingToEven(uint32_t value, int shift) {
    return (value + (1u << (shift - 1)) - 1 + ((value >> shift) & 1)) >> shift;
}

uint32_t PackMagnitude(int floatExponent, uint32_t mantissa) {
    const int exponent = floatExponent - kExponentBiasGap;
    if (exponent <= 0) {
        // Too small for a normal half: the hidden bit is made explicit and shifted further the
        // smaller the value. 2^-24 has exponent -9, so a shift of 23 leaves 1. Below -10 rounding
        // could only give zero.
        return exponent < -10 ? 0 : ShiftRoundingToEven(mantissa | kHiddenBit, 14 - exponent);
    }
    if (floatExponent == 255) {
        // The Max keeps a NaN whose upper mantissa bits are all zero from turning into infinity.
        return mantissa == 0 ? kHalfInfinity : kHalfInfinity | Max(mantissa >> 13, 1u);
    }
    // A mantissa that rounds up to overflow carries into the exponent by itself.
    return Min((static_cast<uint32_t>(exponent) << 10) + ShiftRoundingToEven(mantissa, 13), kHalfInfinity);
}

uint32_t Pack(float value) {
    const auto bits = std::bit_cast<uint32_t>(value);
    return (bits >> 16 & 0x8000) | PackMagnitude(ToInt(bits >> 23 & 0xFF), bits & (kHiddenBit - 1));
}

float Unpack(uint32_t half) {
    const uint32_t exponent = half >> 10 & 0x1F;
    const uint32_t mantissa = half & 0x3FF;
    const float magnitude = exponent == 0 ? ToFloat(mantissa) * 0x1p-24f
                                          : std::bit_cast<float>((exponent + kExponentBiasGap) << 23 | mantissa << 13);
    return (half & 0x8000) != 0 ? -magnitude : magnitude;
}

} // namespace

HalfVector2::HalfVector2(float x, float y) : PackedValue(Pack(x) | Pack(y) << 16) {}

Vector2 HalfVector2::ToVector2() const {
    return {Unpack(PackedValue & 0xFFFF), Unpack(PackedValue >> 16)};
}

} // namespace sod
