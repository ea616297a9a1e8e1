/*
 * Packs a tile position into two 16-bit halves that compare by value and serve as a hash key. Ints
 * come in through ToShort, the conversions to Point and Vector2 widen them again, and the
 * std::hash specialisation lets the unordered containers use the type directly.
 */
#pragma once

#include "base/math/Vector2.h"

namespace sod {

/// Tile coordinates in 16 bits each: the key of tile entities, objects and wiring queues.
struct Point16 {
    int16_t X = 0;
    int16_t Y = 0;

    static const Point16 Zero;
    static const Point16 NegativeOne;

    constexpr Point16() = default;
    constexpr Point16(int x, int y) : X(ToShort(x)), Y(ToShort(y)) {}
    constexpr explicit Point16(Point point) : Point16(point.X, point.Y) {}

    static constexpr Point16 Max(int firstX, int firstY, int secondX, int secondY) {
        return {sod::Max(firstX, secondX), sod::Max(firstY, secondY)};
    }
    constexpr Point16 Max(int compareX, int compareY) const { return Max(X, Y, compareX, compareY); }
    constexpr Point16 Max(Point16 compareTo) const { return Max(compareTo.X, compareTo.Y); }

    constexpr Point ToPoint() const { return {X, Y}; }
    constexpr Vector2 ToVector2() const { return {X, Y}; }
    /// The pixel position of this tile; by default, of its centre.
    constexpr Vector2 ToWorldCoordinates(float autoAddX = 8, float autoAddY = 8) const {
        return ToPoint().ToWorldCoordinates(autoAddX, autoAddY);
    }

    constexpr bool operator==(const Point16&) const = default;
    // X fills the high half and Y the low. The mask stops a negative Y from spreading its sign
    // bits over X: (1, -1) gives 0x1FFFF. No two points share a value.
    constexpr int GetHashCode() const { return X << 16 | (Y & 0xFFFF); }
    std::string ToString() const;
};

inline constexpr Point16 Point16::Zero{};
inline constexpr Point16 Point16::NegativeOne{-1, -1};

} // namespace sod

template <>
struct std::hash<sod::Point16> {
    // The step through uint32_t keeps a negative X from sign-extending into the upper half of a
    // 64-bit size_t.
    std::size_t operator()(sod::Point16 point) const noexcept { return static_cast<uint32_t>(point.GetHashCode()); }
};
