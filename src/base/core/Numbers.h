#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <type_traits>

namespace sod {

using std::int16_t;
using std::int32_t;
using std::int64_t;
using std::int8_t;
using std::uint16_t;
using std::uint32_t;
using std::uint64_t;
using std::uint8_t;

template <class T>
concept Number = std::is_arithmetic_v<T>;

/// Truncates toward zero and saturates; NaN gives 0. Every float-to-integer conversion goes through here.
[[gnu::always_inline]] constexpr int ToInt(float value) {
    if (value > -2147483648.0f && value < 2147483648.0f) [[likely]] {
        return static_cast<int>(value);
    }
    return value > 0 ? INT32_MAX : (value < 0 ? INT32_MIN : 0);
}

[[gnu::always_inline]] constexpr int ToInt(double value) {
    if (value > -2147483648.0 && value < 2147483648.0) [[likely]] {
        return static_cast<int>(value);
    }
    return value > 0 ? INT32_MAX : (value < 0 ? INT32_MIN : 0);
}

/// Keeps the low 32 bits; a bool gives 1 or 0.
template <std::integral T>
constexpr int ToInt(T value) {
    return static_cast<int>(value);
}

/// `ToInt` for 64 bits.
template <std::floating_point T>
constexpr int64_t ToLong(T value) {
    constexpr T kLimit = static_cast<T>(9223372036854775808.0);
    if (value > -kLimit && value < kLimit) {
        return static_cast<int64_t>(value);
    }
    return value > 0 ? INT64_MAX : (value < 0 ? INT64_MIN : 0);
}

// The low bits of `ToInt`: out-of-range values wrap, as colour channels must.
template <Number T>
constexpr uint8_t ToByte(T value) {
    return static_cast<uint8_t>(ToInt(value));
}

template <Number T>
constexpr int8_t ToSByte(T value) {
    return static_cast<int8_t>(ToInt(value));
}

template <Number T>
constexpr int16_t ToShort(T value) {
    return static_cast<int16_t>(ToInt(value));
}

template <Number T>
constexpr uint16_t ToUShort(T value) {
    return static_cast<uint16_t>(ToInt(value));
}

template <Number T>
constexpr float ToFloat(T value) {
    return static_cast<float>(value);
}

template <Number T>
constexpr double ToDouble(T value) {
    return static_cast<double>(value);
}

/// The nearest whole number, exact halves going to the even neighbour.
template <std::floating_point T>
constexpr T Round(T value) {
    // From this magnitude on there are no fraction bits, so adding it makes the hardware round.
    constexpr T kWhole = 1 / std::numeric_limits<T>::epsilon();
    if (value > 0 && value < kWhole) {
        return (value + kWhole) - kWhole;
    }
    if (value < 0 && value > -kWhole) {
        return (value - kWhole) + kWhole;
    }
    return value;
}

/// Rounds to a number of decimal places.
template <std::floating_point T>
constexpr T Round(T value, int digits) {
    double scale = 1;
    for (int i = 0; i < digits; i++) {
        scale *= 10;
    }
    return static_cast<T>(Round(static_cast<double>(value) * scale) / scale);
}

/// Integer division that cannot trap: a divisor of 0 gives 0.
template <std::integral A, std::integral B>
constexpr auto Div(A dividend, B divisor) {
    using T = decltype(dividend / divisor);
    if constexpr (std::is_signed_v<T>) {
        if (static_cast<T>(divisor) == -1) {
            return static_cast<T>(0 - static_cast<std::make_unsigned_t<T>>(dividend));
        }
    }
    return divisor == 0 ? T{0} : dividend / divisor;
}

/// The remainder, with the sign of the dividend. An integer divisor of 0 gives the dividend.
template <Number A, Number B>
constexpr auto Mod(A dividend, B divisor) {
    using T = std::common_type_t<A, B, int>;
    const T a = static_cast<T>(dividend);
    const T b = static_cast<T>(divisor);
    if constexpr (std::is_same_v<T, float>) {
        return __builtin_fmodf(a, b);
    } else if constexpr (std::is_floating_point_v<T>) {
        return __builtin_fmod(a, b);
    } else if constexpr (std::is_signed_v<T>) {
        return b == 0 ? a : (b == -1 ? T{0} : a % b);
    } else {
        return b == 0 ? a : a % b;
    }
}

/// The smaller value in the operands' common type; NaN when either is NaN.
template <class A, class B>
constexpr std::common_type_t<A, B> Min(A first, B second) {
    using T = std::common_type_t<A, B>;
    const T a = static_cast<T>(first);
    const T b = static_cast<T>(second);
    return b < a || b != b ? b : a;
}

/// The larger value in the operands' common type; NaN when either is NaN.
template <class A, class B>
constexpr std::common_type_t<A, B> Max(A first, B second) {
    using T = std::common_type_t<A, B>;
    const T a = static_cast<T>(first);
    const T b = static_cast<T>(second);
    return a < b || b != b ? b : a;
}

template <class A, class B, class C, class... Rest>
constexpr auto Min(A first, B second, C third, Rest... rest) {
    return Min(Min(first, second), third, rest...);
}

template <class A, class B, class C, class... Rest>
constexpr auto Max(A first, B second, C third, Rest... rest) {
    return Max(Max(first, second), third, rest...);
}

/// The upper bound is tested first, so crossed bounds are harmless; NaN stays NaN.
template <class V, class Low, class High>
constexpr std::common_type_t<V, Low, High> Clamp(V value, Low min, High max) {
    using T = std::common_type_t<V, Low, High>;
    const T v = static_cast<T>(value);
    const T low = static_cast<T>(min);
    const T high = static_cast<T>(max);
    return v > high ? high : (v < low ? low : v);
}

template <Number T>
constexpr auto Abs(T value) {
    return value <= 0 ? 0 - value : +value;
}

/// -1, 0 or 1; NaN gives 0.
template <Number T>
constexpr int SignOf(T value) {
    return (value > 0) - (value < 0);
}

} // namespace sod
