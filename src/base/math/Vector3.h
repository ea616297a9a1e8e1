/*
 * Computes with three floats, whether they stand for a colour or for a place in space. Arithmetic,
 * `Min`, `Max` and `Lerp` treat the components independently and so suit both uses; `Cross`,
 * `Reflect` and the transforms make sense for geometry only. `Plane` and `Quaternion` build on
 * `Dot` and `Cross`, so the order of operands and the signs here decide which way their normals
 * and rotations face. As in `Vector2`, plain operators return new values, and the compound ones
 * assign those results.
 */
#pragma once

#include "base/math/Vector2.h"

#include <string>

namespace sod {

/// Three floats; most often a light colour, 0..1 to a channel.
struct Vector3 {
    float X = 0;
    float Y = 0;
    float Z = 0;

    static const Vector3 Zero;
    static const Vector3 One;
    static const Vector3 UnitX;
    static const Vector3 UnitY;
    static const Vector3 UnitZ;
    static const Vector3 Up;
    static const Vector3 Down;
    static const Vector3 Right;
    static const Vector3 Left;
    static const Vector3 Forward;
    static const Vector3 Backward;

    constexpr Vector3() = default;
    // Fills all three components, which for a colour gives a grey. Explicit, so a number does not
    // turn into one unasked.
    constexpr explicit Vector3(float value) : X(value), Y(value), Z(value) {}
    constexpr Vector3(float x, float y, float z) : X(x), Y(y), Z(z) {}
    /// Lets pixel and tile counts be written without casts.
    constexpr Vector3(Number auto x, Number auto y, Number auto z) : X(ToFloat(x)), Y(ToFloat(y)), Z(ToFloat(z)) {}
    // Keeps the pair as X and Y and adds a depth.
    constexpr Vector3(Vector2 xy, float z) : X(xy.X), Y(xy.Y), Z(z) {}

    constexpr Vector3 operator-() const { return {-X, -Y, -Z}; }
    constexpr Vector3 operator+(Vector3 other) const { return {X + other.X, Y + other.Y, Z + other.Z}; }
    constexpr Vector3 operator-(Vector3 other) const { return {X - other.X, Y - other.Y, Z - other.Z}; }
    // Per component, as when one colour tints another; `Dot` and `Cross` are the geometric
    // products.
    constexpr Vector3 operator*(Vector3 other) const { return {X * other.X, Y * other.Y, Z * other.Z}; }
    constexpr Vector3 operator/(Vector3 other) const { return {X / other.X, Y / other.Y, Z / other.Z}; }
    constexpr Vector3 operator*(float scale) const { return {X * scale, Y * scale, Z * scale}; }
    friend constexpr Vector3 operator*(float scale, Vector3 vector) { return vector * scale; }
    /// Multiplies by the reciprocal, which rounds differently from dividing each component.
    constexpr Vector3 operator/(float divisor) const { return *this * (1 / divisor); }
    constexpr Vector3& operator+=(Vector3 other) { return *this = *this + other; }
    constexpr Vector3& operator-=(Vector3 other) { return *this = *this - other; }
    constexpr Vector3& operator*=(Vector3 other) { return *this = *this * other; }
    constexpr Vector3& operator/=(Vector3 other) { return *this = *this / other; }
    // Scales X, Y and Z alike without clamping, so a colour can leave the range 0..1.
    constexpr Vector3& operator*=(float scale) { return *this = *this * scale; }
    constexpr Vector3& operator/=(float divisor) { return *this = *this / divisor; }
    constexpr bool operator==(const Vector3&) const = default;

    static constexpr Vector3 Add(Vector3 a, Vector3 b) { return a + b; }
    static constexpr Vector3 Subtract(Vector3 a, Vector3 b) { return a - b; }
    static constexpr Vector3 Multiply(Vector3 a, Vector3 b) { return a * b; }
    static constexpr Vector3 Multiply(Vector3 a, float b) { return a * b; }
    static constexpr Vector3 Divide(Vector3 a, Vector3 b) { return a / b; }
    static constexpr Vector3 Divide(Vector3 a, float b) { return a / b; }
    static constexpr Vector3 Negate(Vector3 value) { return -value; }

    // Enough for comparing lengths, as it saves the square root; the limit must then be squared
    // too.
    constexpr float LengthSquared() const { return Dot(*this, *this); }
    float Length() const { return __builtin_sqrtf(LengthSquared()); }
    /// Unguarded: the zero vector becomes NaN.
    void Normalize() { *this /= Length(); }
    // Leaves its argument alone and returns the result, unlike the member overload. Three points
    // on one line give `Plane::Through` a zero cross product, and so a NaN normal here.
    [[nodiscard]] static Vector3 Normalize(Vector3 value) { return value / value.Length(); }
    static constexpr float Dot(Vector3 a, Vector3 b) { return a.X * b.X + a.Y * b.Y + a.Z * b.Z; }
    static float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }
    static constexpr float DistanceSquared(Vector3 a, Vector3 b) { return (a - b).LengthSquared(); }
    // Turns round the part along the normal and keeps the rest: (1, -2, 0) against (0, 1, 0) gives
    // (1, 2, 0). The normal must have unit length.
    static constexpr Vector3 Reflect(Vector3 vector, Vector3 normal) {
        return vector - 2 * Dot(vector, normal) * normal;
    }

    static constexpr Vector3 Min(Vector3 a, Vector3 b) {
        return {sod::Min(a.X, b.X), sod::Min(a.Y, b.Y), sod::Min(a.Z, b.Z)};
    }
    // For colours this keeps the brighter value of each channel, so red and green give yellow
    // where a sum could exceed 1.
    static constexpr Vector3 Max(Vector3 a, Vector3 b) {
        return {sod::Max(a.X, b.X), sod::Max(a.Y, b.Y), sod::Max(a.Z, b.Z)};
    }
    static Vector3 Clamp(Vector3 value, Vector3 min, Vector3 max);

    /// The amount is not clamped.
    static constexpr Vector3 Lerp(Vector3 from, Vector3 to, float amount) { return from + (to - from) * amount; }
    // The weights of `a`, `b` and `c` add up to 1. The point lies within the triangle while both
    // amounts are at least 0 and their sum is at most 1.
    static constexpr Vector3 Barycentric(Vector3 a, Vector3 b, Vector3 c, float amountB, float amountC) {
        return a + (b - a) * amountB + (c - a) * amountC;
    }
    static Vector3 CatmullRom(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float amount);
    static Vector3 Hermite(Vector3 from, Vector3 fromTangent, Vector3 to, Vector3 toTangent, float amount);
    static Vector3 SmoothStep(Vector3 from, Vector3 to, float amount);

    // Perpendicular to both arguments, and zero when they are parallel. The order sets the sign:
    // `UnitX` with `UnitY` gives `UnitZ`, and swapping them gives its negative.
    static constexpr Vector3 Cross(Vector3 a, Vector3 b) {
        return {a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X};
    }
    // For positions; use `TransformNormal` for directions, which must not pick up the translation.
    static Vector3 Transform(Vector3 position, const Matrix& matrix);
    /// `Transform` without the translation.
    static Vector3 TransformNormal(Vector3 normal, const Matrix& matrix);

    std::string ToString() const;
};

inline constexpr Vector3 Vector3::Zero{};
inline constexpr Vector3 Vector3::One{1, 1, 1};
inline constexpr Vector3 Vector3::UnitX{1, 0, 0};
inline constexpr Vector3 Vector3::UnitY{0, 1, 0};
inline constexpr Vector3 Vector3::UnitZ{0, 0, 1};
// Up is positive Y here, the reverse of screen coordinates, where Y grows downward.
inline constexpr Vector3 Vector3::Up{0, 1, 0};
inline constexpr Vector3 Vector3::Down{0, -1, 0};
inline constexpr Vector3 Vector3::Right{1, 0, 0};
inline constexpr Vector3 Vector3::Left{-1, 0, 0};
// Forward is negative Z, which makes the axes right-handed: the cross product of `Right` and `Up`
// is `Backward`.
inline constexpr Vector3 Vector3::Forward{0, 0, -1};
inline constexpr Vector3 Vector3::Backward{0, 0, 1};

} // namespace sod
