/*
 * Repeats the arithmetic, lengths and interpolation of `Vector2` in doubles, without its aiming
 * and steering helpers apart from `RotatedBy`. Values stay in double precision until `ToVector2`,
 * `ToPoint` or `ToTileCoordinates` takes them out. There is no direct conversion from `Vector2`;
 * its components have to be passed one by one. The bounds rule of `Clamp` differs between the two
 * types, so swapping one type for the other can change results when bounds cross.
 */
#pragma once

#include "base/math/Vector2.h"

#include <string>

namespace sod {

/// The double-precision vector of world generation.
struct Vector2D {
    double X = 0;
    double Y = 0;

    static const Vector2D Zero;
    static const Vector2D One;
    static const Vector2D UnitX;
    static const Vector2D UnitY;

    constexpr Vector2D() = default;
    // Explicit, so that adding a plain number to a vector is an error and not a shift of both
    // components.
    constexpr explicit Vector2D(double value) : X(value), Y(value) {}
    constexpr Vector2D(double x, double y) : X(x), Y(y) {}
    /// Lets pixel and tile counts be written without casts.
    constexpr Vector2D(Number auto x, Number auto y) : X(ToDouble(x)), Y(ToDouble(y)) {}

    constexpr Vector2D operator-() const { return {-X, -Y}; }
    constexpr Vector2D operator+(Vector2D other) const { return {X + other.X, Y + other.Y}; }
    constexpr Vector2D operator-(Vector2D other) const { return {X - other.X, Y - other.Y}; }
    constexpr Vector2D operator*(Vector2D other) const { return {X * other.X, Y * other.Y}; }
    // Divides each component directly, so the result can differ in the last bit from the scalar
    // overload. A zero component in the divisor gives infinity or NaN.
    constexpr Vector2D operator/(Vector2D other) const { return {X / other.X, Y / other.Y}; }
    constexpr Vector2D operator*(double scale) const { return {X * scale, Y * scale}; }
    // A friend, since the left operand is a plain number; the curve formulas rely on it for terms
    // such as `2 * before`.
    friend constexpr Vector2D operator*(double scale, Vector2D vector) { return vector * scale; }
    /// Multiplies by the reciprocal, which rounds differently from dividing each component.
    constexpr Vector2D operator/(double divisor) const { return *this * (1 / divisor); }
    constexpr Vector2D& operator+=(Vector2D other) { return *this = *this + other; }
    constexpr Vector2D& operator-=(Vector2D other) { return *this = *this - other; }
    constexpr Vector2D& operator*=(Vector2D other) { return *this = *this * other; }
    constexpr Vector2D& operator/=(Vector2D other) { return *this = *this / other; }
    constexpr Vector2D& operator*=(double scale) { return *this = *this * scale; }
    constexpr Vector2D& operator/=(double divisor) { return *this = *this / divisor; }
    // Exact comparison: values that reach the same place by different sums may still differ.
    constexpr bool operator==(const Vector2D&) const = default;

    static constexpr Vector2D Add(Vector2D a, Vector2D b) { return a + b; }
    static constexpr Vector2D Subtract(Vector2D a, Vector2D b) { return a - b; }
    static constexpr Vector2D Multiply(Vector2D a, Vector2D b) { return a * b; }
    static constexpr Vector2D Multiply(Vector2D a, double b) { return a * b; }
    static constexpr Vector2D Divide(Vector2D a, Vector2D b) { return a / b; }
    static constexpr Vector2D Divide(Vector2D a, double b) { return a / b; }
    static constexpr Vector2D Negate(Vector2D value) { return -value; }

    constexpr double LengthSquared() const { return Dot(*this, *this); }
    double Length() const { return __builtin_sqrt(LengthSquared()); }
    /// Unguarded: the zero vector becomes NaN.
    void Normalize() { *this /= Length(); }
    // Returns a unit copy, whereas the overload without arguments overwrites its object;
    // `nodiscard` catches a call that confuses the two.
    [[nodiscard]] static Vector2D Normalize(Vector2D value) { return value / value.Length(); }
    static constexpr double Dot(Vector2D a, Vector2D b) { return a.X * b.X + a.Y * b.Y; }
    static double Distance(Vector2D a, Vector2D b) { return (a - b).Length(); }
    static constexpr double DistanceSquared(Vector2D a, Vector2D b) { return (a - b).LengthSquared(); }
    // Expects a unit normal; one of length 2 would subtract four times too much.
    static constexpr Vector2D Reflect(Vector2D vector, Vector2D normal) {
        return vector - 2 * Dot(vector, normal) * normal;
    }

    // Works per component, so the result may be neither argument: (1, 5) and (3, 2) give (1, 2).
    static constexpr Vector2D Min(Vector2D a, Vector2D b) { return {sod::Min(a.X, b.X), sod::Min(a.Y, b.Y)}; }
    static constexpr Vector2D Max(Vector2D a, Vector2D b) { return {sod::Max(a.X, b.X), sod::Max(a.Y, b.Y)}; }
    /// Crossed bounds give the lower bound.
    static Vector2D Clamp(Vector2D value, Vector2D min, Vector2D max);

    /// The amount is not clamped.
    static constexpr Vector2D Lerp(Vector2D from, Vector2D to, double amount) { return from + (to - from) * amount; }
    static constexpr Vector2D Barycentric(Vector2D a, Vector2D b, Vector2D c, double amountB, double amountC) {
        return a + (b - a) * amountB + (c - a) * amountC;
    }
    static Vector2D CatmullRom(Vector2D before, Vector2D from, Vector2D to, Vector2D after, double amount);
    // Takes the amount as it is, so values beyond 0..1 run past the ends; `SmoothStep` clamps
    // first.
    static Vector2D Hermite(Vector2D from, Vector2D fromTangent, Vector2D to, Vector2D toTangent, double amount);
    static Vector2D SmoothStep(Vector2D from, Vector2D to, double amount);

    /// An interpolation amount no larger than this counts as zero.
    static constexpr double DoubleEpsilon = 0x1p-53;

    // Turns the offset from `center`, then adds the center back; by default it turns about the
    // origin.
    [[nodiscard]] Vector2D RotatedBy(double radians, Vector2D center = {0.0, 0.0}) const;
    constexpr Point ToPoint() const { return {ToInt(X), ToInt(Y)}; }
    constexpr Point ToTileCoordinates() const { return {ToInt(X) >> 4, ToInt(Y) >> 4}; }
    // The braces pick the `Number` constructor, which narrows to float explicitly; the plain float
    // constructor would be refused here. Large values lose detail: 16777217 becomes 16777216.
    constexpr Vector2 ToVector2() const { return {X, Y}; }

    std::string ToString() const;
};

// Defined after the class, because a constant of the class's own type needs that type to be
// complete.
inline constexpr Vector2D Vector2D::Zero{};
inline constexpr Vector2D Vector2D::One{1, 1};
inline constexpr Vector2D Vector2D::UnitX{1, 0};
inline constexpr Vector2D Vector2D::UnitY{0, 1};

} // namespace sod
