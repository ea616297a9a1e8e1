#pragma once

#include "base/math/Vector3.h"

namespace sod {

struct Quaternion;

/// A 4x4 transform for row vectors, stored row by row: `a * b` applies a first, and the translation is the last row.
struct Matrix {
    float M11 = 0, M12 = 0, M13 = 0, M14 = 0;
    float M21 = 0, M22 = 0, M23 = 0, M24 = 0;
    float M31 = 0, M32 = 0, M33 = 0, M34 = 0;
    float M41 = 0, M42 = 0, M43 = 0, M44 = 0;

    static const Matrix Identity;

    constexpr Vector3 Translation() const { return {M41, M42, M43}; }
    constexpr void SetTranslation(Vector3 translation) {
        M41 = translation.X;
        M42 = translation.Y;
        M43 = translation.Z;
    }

    static constexpr Matrix CreateScale(float x, float y, float z) { return {.M11 = x, .M22 = y, .M33 = z, .M44 = 1}; }
    static constexpr Matrix CreateScale(float scale) { return CreateScale(scale, scale, scale); }
    static constexpr Matrix CreateScale(Vector3 scale) { return CreateScale(scale.X, scale.Y, scale.Z); }
    static constexpr Matrix CreateTranslation(float x, float y, float z) {
        return {.M11 = 1, .M22 = 1, .M33 = 1, .M41 = x, .M42 = y, .M43 = z, .M44 = 1};
    }
    static constexpr Matrix CreateTranslation(Vector3 offset) {
        return CreateTranslation(offset.X, offset.Y, offset.Z);
    }

    static Matrix CreateRotationX(float radians);
    /// Turns X toward Z, the opposite hand to the other two rotations.
    static Matrix CreateRotationY(float radians);
    static Matrix CreateRotationZ(float radians);
    static Matrix CreateFromQuaternion(const Quaternion& rotation);
    static Matrix CreateOrthographicOffCenter(float left, float right, float bottom, float top, float zNear,
                                              float zFar);
    static Matrix CreateLookAt(Vector3 camera, Vector3 target, Vector3 up);

    /// A singular matrix gives entries that are infinite or NaN.
    static Matrix Invert(const Matrix& matrix);
    static Matrix Transpose(const Matrix& matrix);
    static Matrix Multiply(const Matrix& first, const Matrix& second);

    Matrix operator*(const Matrix& other) const { return Multiply(*this, other); }
    Matrix& operator*=(const Matrix& other) { return *this = *this * other; }
    constexpr bool operator==(const Matrix&) const = default;
};

inline constexpr Matrix Matrix::Identity = Matrix::CreateScale(1);

} // namespace sod
