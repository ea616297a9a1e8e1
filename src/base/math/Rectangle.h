#pragma once

#include "base/math/Vector2.h"

namespace sod {

/// A hit box, screen region or source frame. The right and bottom edges lie one past the last covered pixel.
struct Rectangle {
    int X = 0;
    int Y = 0;
    int Width = 0;
    int Height = 0;

    static const Rectangle Empty;

    constexpr Rectangle() = default;
    constexpr Rectangle(int x, int y, int width, int height) : X(x), Y(y), Width(width), Height(height) {}

    constexpr bool operator==(const Rectangle&) const = default;

    // `Utils::Center`, `Utils::Left` and their kin give the middles of the box and of its edges as vectors.
    constexpr int Left() const { return X; }
    constexpr int Top() const { return Y; }
    constexpr int Right() const { return X + Width; }
    constexpr int Bottom() const { return Y + Height; }
    constexpr Point Center() const { return {X + Width / 2, Y + Height / 2}; }
    constexpr Point Location() const { return {X, Y}; }
    constexpr void SetLocation(Point location) {
        X = location.X;
        Y = location.Y;
    }

    constexpr Vector2 TopLeft() const { return {X, Y}; }
    constexpr Vector2 TopRight() const { return {Right(), Y}; }
    constexpr Vector2 BottomLeft() const { return {X, Bottom()}; }
    constexpr Vector2 BottomRight() const { return {Right(), Bottom()}; }
    constexpr Vector2 Size() const { return {Width, Height}; }

    /// True only when all four fields are zero.
    constexpr bool IsEmpty() const { return *this == Rectangle(); }

    constexpr bool Contains(int x, int y) const { return X <= x && x < Right() && Y <= y && y < Bottom(); }
    constexpr bool Contains(Point point) const { return Contains(point.X, point.Y); }
    constexpr bool Contains(Rectangle other) const {
        return X <= other.X && other.Right() <= Right() && Y <= other.Y && other.Bottom() <= Bottom();
    }

    /// Touching edges do not count. Each axis is tested from the box that starts first, so with a box of no width or
    /// height the order of the operands matters.
    constexpr bool Intersects(Rectangle other) const {
        const bool horizontal = X > other.X ? other.Right() > X : Right() > other.X;
        const bool vertical = Y < other.Y ? Bottom() > other.Y : other.Bottom() > Y;
        return horizontal && vertical;
    }

    /// The symmetric test.
    constexpr void Intersects(Rectangle other, bool& result) const {
        result = other.X < Right() && X < other.Right() && other.Y < Bottom() && Y < other.Bottom();
    }

    /// The overlap, or the empty rectangle.
    static constexpr Rectangle Intersect(Rectangle a, Rectangle b) {
        if (!a.Intersects(b)) {
            return {};
        }
        const int left = Max(a.X, b.X);
        const int top = Max(a.Y, b.Y);
        return {left, top, Min(a.Right(), b.Right()) - left, Min(a.Bottom(), b.Bottom()) - top};
    }

    static constexpr Rectangle Union(Rectangle a, Rectangle b) {
        const int left = Min(a.X, b.X);
        const int top = Min(a.Y, b.Y);
        return {left, top, Max(a.Right(), b.Right()) - left, Max(a.Bottom(), b.Bottom()) - top};
    }

    constexpr void Offset(int offsetX, int offsetY) {
        X += offsetX;
        Y += offsetY;
    }
    constexpr void Offset(Point offset) { Offset(offset.X, offset.Y); }

    /// Grows by that much on each side.
    constexpr void Inflate(int horizontal, int vertical) {
        Offset(-horizontal, -vertical);
        Width += 2 * horizontal;
        Height += 2 * vertical;
    }

    std::string ToString() const;
};

inline constexpr Rectangle Rectangle::Empty{};

} // namespace sod
