#pragma once

#include "base/math/Vector2.h"

namespace sod {

/// Two half-precision floats in one word, X in the low half: the compact vector of network messages.
struct HalfVector2 {
    uint32_t PackedValue = 0;

    constexpr HalfVector2() = default;
    HalfVector2(float x, float y);
    explicit HalfVector2(Vector2 vector) : HalfVector2(vector.X, vector.Y) {}

    /// Always finite: a half infinity or NaN reads as a number from 65536 up.
    Vector2 ToVector2() const;

    constexpr bool operator==(const HalfVector2&) const = default;
};

} // namespace sod
