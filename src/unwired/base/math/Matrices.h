// Matrix arithmetic and the transforms of three dimensions, kept out of the precompiled header. Space is right-handed,
// and things face along negative Z.
#pragma once

#include "base/math/Matrix.h"
#include "base/math/Plane.h"
#include "base/math/Quaternion.h"

namespace sod {

// Entry by entry.
Matrix operator+(const Matrix& first, const Matrix& second);
Matrix operator-(const Matrix& first, const Matrix& second);
Matrix operator/(const Matrix& first, const Matrix& second);
Matrix operator*(const Matrix& matrix, float scale);
Matrix operator/(const Matrix& matrix, float divisor);

namespace Matrices {

// Where the matrix takes each direction; negate them for left, down and forward.
constexpr Vector3 Right(const Matrix& matrix) {
    return {matrix.M11, matrix.M12, matrix.M13};
}

constexpr Vector3 Up(const Matrix& matrix) {
    return {matrix.M21, matrix.M22, matrix.M23};
}

constexpr Vector3 Backward(const Matrix& matrix) {
    return {matrix.M31, matrix.M32, matrix.M33};
}

float Determinant(const Matrix& matrix);

Matrix CreateFromYawPitchRoll(float yaw, float pitch, float roll);
/// Places an object. `up` need not be square to `forward`.
Matrix CreateWorld(Vector3 position, Vector3 forward, Vector3 up);
/// Places an object so that it faces the camera; one at the camera's own position faces against `cameraForward`.
Matrix CreateBillboard(Vector3 position, Vector3 camera, Vector3 cameraUp, Vector3 cameraForward = Vector3::Forward);

// The projections give depths from 0 at the near plane to 1 at the far one.
Matrix CreateOrthographic(float width, float height, float zNear, float zFar);
/// Throws unless the vertical angle is between 0 and pi and 0 < zNear < zFar.
Matrix CreatePerspectiveFieldOfView(float fieldOfView, float aspectRatio, float zNear, float zFar);

/// Flattens onto the plane along the light's rays. The results are to be divided by their W.
Matrix CreateShadow(Vector3 towardLight, Plane plane);
Matrix CreateReflection(Plane mirror);

/// A transform as its steps, in the order in which they apply.
struct Decomposition {
    Vector3 Scale;
    Quaternion Rotation;
    Vector3 Translation;
};

/// Nothing for a matrix that flattens an axis. A mirroring one gets a negative X scale.
std::optional<Decomposition> Decompose(const Matrix& matrix);

} // namespace Matrices
} // namespace sod
