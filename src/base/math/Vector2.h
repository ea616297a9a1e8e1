/*
 * Computes with pairs of floats: operators and constants come first, then lengths and
 * interpolation, then helpers for aiming, steering and conversion to pixels or tiles. The small
 * methods lean on one another, `Length` on `LengthSquared` and that on `Dot`, so a change to one
 * alters the rounding of those above it. Operations that yield a vector return a new one, apart
 * from the compound assignments and the `Normalize` without arguments, which change the object
 * itself. The header also completes `Point`, whose conversions to vectors are defined at the end.
 */
#pragma once

#include "base/math/MathHelper.h"
#include "base/math/Point.h"

#include <string>

namespace sod {

// The name is enough for reference parameters; Vector2.cpp includes the full type to read its
// fields.
struct Matrix;

/// A position, velocity or size, in pixels unless its name says otherwise.
struct Vector2 {
    float X = 0;
    float Y = 0;

    static const Vector2 Zero;
    static const Vector2 One;
    static const Vector2 UnitX;
    static const Vector2 UnitY;

    constexpr Vector2() = default;
    // Explicit, so a lone number never silently becomes a vector: `v + 1` does not compile.
    constexpr explicit Vector2(float value) : X(value), Y(value) {}
    constexpr Vector2(float x, float y) : X(x), Y(y) {}
    /// Lets pixel and tile counts be written without casts.
    constexpr Vector2(Number auto x, Number auto y) : X(ToFloat(x)), Y(ToFloat(y)) {}

    constexpr Vector2 operator-() const { return {-X, -Y}; }
    constexpr Vector2 operator+(Vector2 other) const { return {X + other.X, Y + other.Y}; }
    constexpr Vector2 operator-(Vector2 other) const { return {X - other.X, Y - other.Y}; }
    constexpr Vector2 operator*(Vector2 other) const { return {X * other.X, Y * other.Y}; }
    constexpr Vector2 operator/(Vector2 other) const { return {X / other.X, Y / other.Y}; }
    constexpr Vector2 operator*(float scale) const { return {X * scale, Y * scale}; }
    friend constexpr Vector2 operator*(float scale, Vector2 vector) { return vector * scale; }
    /// Multiplies by the reciprocal, which rounds differently from dividing each component.
    constexpr Vector2 operator/(float divisor) const { return *this * (1 / divisor); }
    // The compound forms assign the result of the plain operators, so `v /= 3` also goes through
    // the reciprocal.
    constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    constexpr Vector2& operator*=(Vector2 other) { return *this = *this * other; }
    constexpr Vector2& operator/=(Vector2 other) { return *this = *this / other; }
    constexpr Vector2& operator*=(float scale) { return *this = *this * scale; }
    constexpr Vector2& operator/=(float divisor) { return *this = *this / divisor; }
    // Compares exactly, without a tolerance. A vector holding NaN is not equal even to itself,
    // which is why `SafeNormalize` tests for NaN separately.
    constexpr bool operator==(const Vector2&) const = default;

    static constexpr Vector2 Add(Vector2 a, Vector2 b) { return a + b; }
    static constexpr Vector2 Subtract(Vector2 a, Vector2 b) { return a - b; }
    static constexpr Vector2 Multiply(Vector2 a, Vector2 b) { return a * b; }
    static constexpr Vector2 Multiply(Vector2 a, float b) { return a * b; }
    static constexpr Vector2 Divide(Vector2 a, Vector2 b) { return a / b; }
    static constexpr Vector2 Divide(Vector2 a, float b) { return a / b; }
    static constexpr Vector2 Negate(Vector2 value) { return -value; }

    constexpr float LengthSquared() const { return Dot(*this, *this); }
    float Length() const { return __builtin_sqrtf(LengthSquared()); }
    /// Unguarded: the zero vector becomes NaN.
    void Normalize() { *this /= Length(); }
    [[nodiscard]] static Vector2 Normalize(Vector2 value) { return value / value.Length(); }
    static constexpr float Dot(Vector2 a, Vector2 b) { return a.X * b.X + a.Y * b.Y; }
    static float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
    static constexpr float DistanceSquared(Vector2 a, Vector2 b) { return (a - b).LengthSquared(); }
    // The normal must have unit length; its sign does not matter. (3, 4) against (0, -1) has a dot
    // product of -4, so (0, 8) is subtracted, leaving (3, -4).
    static constexpr Vector2 Reflect(Vector2 vector, Vector2 normal) {
        return vector - 2 * Dot(vector, normal) * normal;
    }

    // The `sod::` is needed, because inside the class a plain `Min` finds this method and not the
    // scalar function.
    static constexpr Vector2 Min(Vector2 a, Vector2 b) { return {sod::Min(a.X, b.X), sod::Min(a.Y, b.Y)}; }
    static constexpr Vector2 Max(Vector2 a, Vector2 b) { return {sod::Max(a.X, b.X), sod::Max(a.Y, b.Y)}; }
    /// A NaN component, or crossed bounds, give the upper bound.
    static Vector2 Clamp(Vector2 value, Vector2 min, Vector2 max);

    /// The amount is not clamped.
    static constexpr Vector2 Lerp(Vector2 from, Vector2 to, float amount) { return from + (to - from) * amount; }
    // `a` gets the weight left over by the other two: amounts 0 and 0 give `a`, 0.5 and 0.5 the
    // middle between `b` and `c`.
    static constexpr Vector2 Barycentric(Vector2 a, Vector2 b, Vector2 c, float amountB, float amountC) {
        return a + (b - a) * amountB + (c - a) * amountC;
    }
    static Vector2 CatmullRom(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float amount);
    static Vector2 Hermite(Vector2 from, Vector2 fromTangent, Vector2 to, Vector2 toTangent, float amount);
    static Vector2 SmoothStep(Vector2 from, Vector2 to, float amount);

    static Vector2 Transform(Vector2 position, const Matrix& matrix);
    /// `Transform` without the translation.
    static Vector2 TransformNormal(Vector2 normal, const Matrix& matrix);

    // Aiming and steering. Angles are radians, clockwise on screen; their trigonometry is done in double precision.
    float ToRotation() const;
    [[nodiscard]] Vector2 RotatedBy(double radians, Vector2 center = {0.0f, 0.0f}) const;
    float AngleTo(Vector2 target) const { return (target - *this).ToRotation(); }
    float AngleFrom(Vector2 target) const { return (*this - target).ToRotation(); }
    // NaN when both points coincide; where that can happen, call `SafeNormalize` on the
    // difference.
    Vector2 DirectionTo(Vector2 target) const { return Normalize(target - *this); }
    Vector2 DirectionFrom(Vector2 target) const { return Normalize(*this - target); }
    float Distance(Vector2 target) const { return Distance(*this, target); }
    constexpr float DistanceSQ(Vector2 target) const { return DistanceSquared(*this, target); }
    // Compares squares to avoid the root. Squaring drops the sign of `maxRange`, so it must not be
    // negative.
    constexpr bool WithinRange(Vector2 target, float maxRange) const {
        return DistanceSQ(target) <= maxRange * maxRange;
    }
    constexpr bool HasNaNs() const { return __builtin_isnan(X) || __builtin_isnan(Y); }
    /// The unit vector, or `defaultValue` for a zero or NaN vector.
    [[nodiscard]] Vector2 SafeNormalize(Vector2 defaultValue) const;
    /// A step of at most `maxDistance` toward the target.
    [[nodiscard]] Vector2 MoveTowards(Vector2 target, float maxDistance) const;
    /// Borders included.
    constexpr bool Between(Vector2 minimum, Vector2 maximum) const {
        return X >= minimum.X && X <= maximum.X && Y >= minimum.Y && Y <= maximum.Y;
    }

    /// Truncates toward zero, despite the name.
    [[nodiscard]] constexpr Vector2 Floor() const { return {ToInt(X), ToInt(Y)}; }
    constexpr Point ToPoint() const { return {ToInt(X), ToInt(Y)}; }
    // A tile is 16 pixels wide, and the shift rounds down where a division would round toward
    // zero: -20 gives tile -2, not -1. The fraction is cut off first, so -0.5 still falls in tile
    // 0.
    constexpr Point ToTileCoordinates() const { return {ToInt(X) >> 4, ToInt(Y) >> 4}; }

    std::string ToString() const;
};

inline constexpr Vector2 Vector2::Zero{};
inline constexpr Vector2 Vector2::One{1, 1};
inline constexpr Vector2 Vector2::UnitX{1, 0};
inline constexpr Vector2 Vector2::UnitY{0, 1};

// Defined here because Point.h only declares `Vector2`, and returning one needs the complete type.
constexpr Vector2 Point::ToVector2() const {
    return {X, Y};
}

// Tile (2, 3) becomes (32, 48) and, with the default offsets, (40, 56); `ToTileCoordinates` leads
// back to (2, 3).
constexpr Vector2 Point::ToWorldCoordinates(float autoAddX, float autoAddY) const {
    return ToVector2() * 16 + Vector2(autoAddX, autoAddY);
}

} // namespace sod
