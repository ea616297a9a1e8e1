#pragma once

#include "base/math/Vector4.h"

#include <cmath>

namespace sod {

/// A rotation in three dimensions.
struct Quaternion {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 0;

    static const Quaternion Identity;

    /// The axis must be a unit vector.
    static Quaternion CreateFromAxisAngle(Vector3 axis, float radians) {
        return FromParts(axis * std::sin(radians / 2), std::cos(radians / 2));
    }

    /// Rolls about Z, then pitches about X, then yaws about Y.
    static Quaternion CreateFromYawPitchRoll(float yaw, float pitch, float roll);
    /// The matrix must be a pure rotation, apart from its translation.
    static Quaternion CreateFromRotationMatrix(const Matrix& matrix);

    /// Both take the shorter way round; only `Slerp` turns at an even pace.
    static Quaternion Lerp(Quaternion from, Quaternion to, float amount);
    static Quaternion Slerp(Quaternion from, Quaternion to, float amount);
    static constexpr Quaternion Concatenate(Quaternion first, Quaternion second) { return second * first; }

    static constexpr float Dot(Quaternion a, Quaternion b) { return Vector3::Dot(a.Axis(), b.Axis()) + a.W * b.W; }
    constexpr float LengthSquared() const { return Dot(*this, *this); }
    float Length() const { return std::sqrt(LengthSquared()); }
    static Quaternion Normalize(Quaternion value) { return value * (1 / value.Length()); }
    static constexpr Quaternion Conjugate(Quaternion value) { return FromParts(-value.Axis(), value.W); }
    static constexpr Quaternion Inverse(Quaternion value) { return Conjugate(value) * (1 / value.LengthSquared()); }

    constexpr Quaternion operator-() const { return *this * -1.0f; }
    constexpr Quaternion operator+(Quaternion other) const { return FromParts(Axis() + other.Axis(), W + other.W); }
    constexpr Quaternion operator-(Quaternion other) const { return *this + -other; }
    constexpr Quaternion operator/(Quaternion other) const { return *this * Inverse(other); }
    constexpr Quaternion operator*(float scale) const { return FromParts(Axis() * scale, W * scale); }
    /// The rotation `other` followed by this one.
    constexpr Quaternion operator*(Quaternion other) const {
        return FromParts(Axis() * other.W + other.Axis() * W + Vector3::Cross(Axis(), other.Axis()),
                         W * other.W - Vector3::Dot(Axis(), other.Axis()));
    }
    constexpr bool operator==(const Quaternion&) const = default;

private:
    constexpr Vector3 Axis() const { return {X, Y, Z}; }
    static constexpr Quaternion FromParts(Vector3 axis, float w) { return {axis.X, axis.Y, axis.Z, w}; }
};

inline constexpr Quaternion Quaternion::Identity{0, 0, 0, 1};

} // namespace sod
