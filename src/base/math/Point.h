#pragma once

#include "base/core/Numbers.h"

#include <functional>
#include <string>

namespace sod {

struct Vector2;

/// A pair of integers; most often tile coordinates.
struct Point {
    int X = 0;
    int Y = 0;

    static const Point Zero;

    constexpr Point() = default;
    constexpr Point(int x, int y) : X(x), Y(y) {}

    constexpr Point operator+(Point other) const { return {X + other.X, Y + other.Y}; }
    constexpr Point operator-(Point other) const { return {X - other.X, Y - other.Y}; }
    constexpr bool operator==(const Point&) const = default;

    // Both are defined in Vector2.h.
    constexpr Vector2 ToVector2() const;
    /// The pixel position of this tile; by default, of its centre.
    constexpr Vector2 ToWorldCoordinates(float autoAddX = 8, float autoAddY = 8) const;

    std::string ToString() const;
};

inline constexpr Point Point::Zero{};

} // namespace sod

template <>
struct std::hash<sod::Point> {
    std::size_t operator()(sod::Point point) const noexcept {
        return static_cast<std::size_t>(point.X) * 65599 + static_cast<std::size_t>(point.Y);
    }
};
