#pragma once

#include "base/core/BitsByte.h"

#include <string>

namespace sod {

/// Sixty-four flags in one word.
struct Bits64 {
    uint64_t v = 0;

    constexpr Bits64(uint64_t bits = 0) : v(bits) {}
    constexpr operator uint64_t() const { return v; }

    constexpr bool operator[](int i) const { return (v & Mask(i)) != 0; }
    constexpr BitReference<uint64_t> operator[](int i) { return {v, Mask(i)}; }
    constexpr bool IsEmpty() const { return v == 0; }

private:
    static constexpr uint64_t Mask(int i) { return uint64_t{1} << CheckIndex(i, 64); }
};

/// A field of flags 64 rows high, read as `strips[x][y]`.
class Vertical64BitStrips {
public:
    explicit Vertical64BitStrips(int length = 0) : arr(length) {}

    Bits64& operator[](int x) { return arr[x]; }
    Bits64 operator[](int x) const { return arr[x]; }
    void Clear() { arr.Fill(0); }

    /// Grows every set flag by one cell in all eight directions.
    void Expand3x3();
    /// A picture of the field, an "x" for each set flag.
    std::string ToString() const;

private:
    List<Bits64> arr;
};

} // namespace sod
