/*
 * Defines a four-float value type whose arithmetic works component by component and mostly at
 * compile time. The named static functions and the compound assignments forward to the operators,
 * so a change to an operator reaches them all. Lengths, distances and normalising are built on the
 * dot product. The longer interpolations and the matrix transform are only declared here.
 */
#pragma once

#include "base/math/Vector3.h"

#include <string>

namespace sod {

/// Four floats; most often a colour with alpha, or a shader parameter.
struct Vector4 {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 0;

    // Declared const here and defined as constexpr below the struct, because the type is still
    // incomplete inside its own body.
    static const Vector4 Zero;
    static const Vector4 One;
    static const Vector4 UnitX;
    static const Vector4 UnitY;
    static const Vector4 UnitZ;
    static const Vector4 UnitW;

    constexpr Vector4() = default;
    // Explicit, so that a lone float never turns into a vector unasked, for instance in an
    // addition.
    constexpr explicit Vector4(float value) : X(value), Y(value), Z(value), W(value) {}
    // Four plain floats choose this constructor over the template below, since a non-template wins
    // when both match equally well.
    constexpr Vector4(float x, float y, float z, float w) : X(x), Y(y), Z(z), W(w) {}
    /// Lets pixel and tile counts be written without casts.
    constexpr Vector4(Number auto x, Number auto y, Number auto z, Number auto w)
        : X(ToFloat(x)), Y(ToFloat(y)), Z(ToFloat(z)), W(ToFloat(w)) {}
    constexpr Vector4(Vector2 xy, float z, float w) : X(xy.X), Y(xy.Y), Z(z), W(w) {}
    constexpr Vector4(Vector3 xyz, float w) : X(xyz.X), Y(xyz.Y), Z(xyz.Z), W(w) {}

    constexpr Vector4 operator-() const { return {-X, -Y, -Z, -W}; }
    constexpr Vector4 operator+(Vector4 other) const { return {X + other.X, Y + other.Y, Z + other.Z, W + other.W}; }
    constexpr Vector4 operator-(Vector4 other) const { return {X - other.X, Y - other.Y, Z - other.Z, W - other.W}; }
    constexpr Vector4 operator*(Vector4 other) const { return {X * other.X, Y * other.Y, Z * other.Z, W * other.W}; }
    // A zero component in the divisor is not guarded: it gives infinity, or NaN for 0 / 0, in that
    // component alone.
    constexpr Vector4 operator/(Vector4 other) const { return {X / other.X, Y / other.Y, Z / other.Z, W / other.W}; }
    constexpr Vector4 operator*(float scale) const { return {X * scale, Y * scale, Z * scale, W * scale}; }
    friend constexpr Vector4 operator*(float scale, Vector4 vector) { return vector * scale; }
    /// Multiplies by the reciprocal, which rounds differently from dividing each component.
    constexpr Vector4 operator/(float divisor) const { return *this * (1 / divisor); }
    constexpr Vector4& operator+=(Vector4 other) { return *this = *this + other; }
    constexpr Vector4& operator-=(Vector4 other) { return *this = *this - other; }
    constexpr Vector4& operator*=(Vector4 other) { return *this = *this * other; }
    constexpr Vector4& operator/=(Vector4 other) { return *this = *this / other; }
    constexpr Vector4& operator*=(float scale) { return *this = *this * scale; }
    // Goes through the scalar division above, so it rounds by the reciprocal too, and so does
    // normalising.
    constexpr Vector4& operator/=(float divisor) { return *this = *this / divisor; }
    // Compares exactly, without a tolerance. A vector holding NaN is unequal even to itself, while
    // 0 and -0 count as equal.
    constexpr bool operator==(const Vector4&) const = default;

    static constexpr Vector4 Add(Vector4 a, Vector4 b) { return a + b; }
    static constexpr Vector4 Subtract(Vector4 a, Vector4 b) { return a - b; }
    static constexpr Vector4 Multiply(Vector4 a, Vector4 b) { return a * b; }
    static constexpr Vector4 Multiply(Vector4 a, float b) { return a * b; }
    static constexpr Vector4 Divide(Vector4 a, Vector4 b) { return a / b; }
    static constexpr Vector4 Divide(Vector4 a, float b) { return a / b; }
    static constexpr Vector4 Negate(Vector4 value) { return -value; }

    constexpr float LengthSquared() const { return Dot(*this, *this); }
    float Length() const { return __builtin_sqrtf(LengthSquared()); }
    /// Unguarded: the zero vector becomes NaN.
    void Normalize() { *this /= Length(); }
    // Leaves the caller's vector as it was. For a zero vector the reciprocal of the length is
    // infinite, and 0 times infinity is NaN in each component.
    [[nodiscard]] static Vector4 Normalize(Vector4 value) { return value / value.Length(); }
    static constexpr float Dot(Vector4 a, Vector4 b) { return a.X * b.X + a.Y * b.Y + a.Z * b.Z + a.W * b.W; }
    static float Distance(Vector4 a, Vector4 b) { return (a - b).Length(); }
    // Skips the square root, which is enough for comparing distances, provided the limit is
    // squared as well.
    static constexpr float DistanceSquared(Vector4 a, Vector4 b) { return (a - b).LengthSquared(); }
    // The normal must have length 1, or the result is scaled wrongly. Reflecting (1, -1, 0, 0)
    // about (0, 1, 0, 0) has a dot product of -1, so twice the normal is added and the result is
    // (1, 1, 0, 0).
    static constexpr Vector4 Reflect(Vector4 vector, Vector4 normal) {
        return vector - 2 * Dot(vector, normal) * normal;
    }

    static constexpr Vector4 Min(Vector4 a, Vector4 b) {
        return {sod::Min(a.X, b.X), sod::Min(a.Y, b.Y), sod::Min(a.Z, b.Z), sod::Min(a.W, b.W)};
    }
    static constexpr Vector4 Max(Vector4 a, Vector4 b) {
        return {sod::Max(a.X, b.X), sod::Max(a.Y, b.Y), sod::Max(a.Z, b.Z), sod::Max(a.W, b.W)};
    }
    static Vector4 Clamp(Vector4 value, Vector4 min, Vector4 max);

    /// The amount is not clamped.
    static constexpr Vector4 Lerp(Vector4 from, Vector4 to, float amount) { return from + (to - from) * amount; }
    // The weight of `a` is what the other two leave, 1 - amountB - amountC. With components 0, 10
    // and 20 and amounts 0.25 and 0.5 the result is 0 + 2.5 + 10 = 12.5. Amounts are not limited,
    // so points outside the triangle can result.
    static constexpr Vector4 Barycentric(Vector4 a, Vector4 b, Vector4 c, float amountB, float amountC) {
        return a + (b - a) * amountB + (c - a) * amountC;
    }
    // The curve runs between `from` and `to`; the outer two points only shape how it enters and
    // leaves.
    static Vector4 CatmullRom(Vector4 before, Vector4 from, Vector4 to, Vector4 after, float amount);
    static Vector4 Hermite(Vector4 from, Vector4 fromTangent, Vector4 to, Vector4 toTangent, float amount);
    // Unlike `Lerp`, this limits the amount to 0..1.
    static Vector4 SmoothStep(Vector4 from, Vector4 to, float amount);

    static Vector4 Transform(Vector4 vector, const Matrix& matrix);

    constexpr Vector2 XY() const { return {X, Y}; }
    constexpr Vector2 ZW() const { return {Z, W}; }
    constexpr Vector3 XZW() const { return {X, Z, W}; }
    constexpr Vector3 YZW() const { return {Y, Z, W}; }

    std::string ToString() const;
};

// These stand outside the struct, where the type is complete; inline lets many sources include
// them without duplicate definitions.
inline constexpr Vector4 Vector4::Zero{};
inline constexpr Vector4 Vector4::One{1, 1, 1, 1};
inline constexpr Vector4 Vector4::UnitX{1, 0, 0, 0};
inline constexpr Vector4 Vector4::UnitY{0, 1, 0, 0};
inline constexpr Vector4 Vector4::UnitZ{0, 0, 1, 0};
inline constexpr Vector4 Vector4::UnitW{0, 0, 0, 1};

} // namespace sod
