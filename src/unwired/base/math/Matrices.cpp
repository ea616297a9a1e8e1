/*
 * Builds, combines and takes apart 4x4 transforms that act on row vectors, with the axes in the
 * first three rows and the position in the fourth. Entry arithmetic and assembly from rows both go
 * through bit casts, so they depend on `Matrix` being sixteen floats stored row by row. Billboards
 * are built by `CreateWorld`, while shadows and reflections both subtract a `HeightAlong` matrix.
 */
#include "unwired/base/math/Matrices.h"

namespace sod {
namespace {

using Entries = std::array<float, 16>;
using Rows = std::array<Vector4, 4>;

template <class Operation>
Matrix EntryByEntry(const Matrix& first, const Matrix& second, Operation operation) {
    Entries result;
    std::ranges::transform(std::bit_cast<Entries>(first), std::bit_cast<Entries>(second), result.begin(), operation);
    return std::bit_cast<Matrix>(result);
}

Matrix FromAxes(Vector3 right, Vector3 up, Vector3 backward, Vector3 position = Vector3::Zero) {
    return std::bit_cast<Matrix>(Rows{{{right, 0}, {up, 0}, {backward, 0}, {position, 1}}});
}

/// Takes each point to `direction` times its height above the plane.
Matrix HeightAlong(Plane plane, Vector3 direction) {
    // The zero leaves W out of the result, so subtracting this matrix from another does not
    // disturb that one's W.
    const Vector4 row(direction, 0);
    return std::bit_cast<Matrix>(Rows{row * plane.Normal.X, row * plane.Normal.Y, row * plane.Normal.Z, row * plane.D});
}

// Zero when the three lie in one plane, negative when they form a mirrored set of axes.
float Volume(Vector3 first, Vector3 second, Vector3 third) {
    return Vector3::Dot(first, Vector3::Cross(second, third));
}

} // namespace

Matrix operator+(const Matrix& first, const Matrix& second) {
    return EntryByEntry(first, second, std::plus());
}

Matrix operator-(const Matrix& first, const Matrix& second) {
    return EntryByEntry(first, second, std::minus());
}

Matrix operator/(const Matrix& first, const Matrix& second) {
    return EntryByEntry(first, second, std::divides());
}

Matrix operator*(const Matrix& matrix, float scale) {
    return EntryByEntry(matrix, matrix, [scale](float entry, float) { return entry * scale; });
}

Matrix operator/(const Matrix& matrix, float divisor) {
    return matrix * (1 / divisor);
}

namespace Matrices {

// Expands along the fourth column. For an ordinary transform that column is 0, 0, 0, 1, which
// leaves just the volume of the three axes.
float Determinant(const Matrix& matrix) {
    const Vector3 right = Right(matrix);
    const Vector3 up = Up(matrix);
    const Vector3 backward = Backward(matrix);
    const Vector3 position = matrix.Translation();
    return matrix.M44 * Volume(right, up, backward) - matrix.M34 * Volume(right, up, position) +
           matrix.M24 * Volume(right, backward, position) - matrix.M14 * Volume(up, backward, position);
}

Matrix CreateFromYawPitchRoll(float yaw, float pitch, float roll) {
    return Matrix::CreateFromQuaternion(Quaternion::CreateFromYawPitchRoll(yaw, pitch, roll));
}

Matrix CreateWorld(Vector3 position, Vector3 forward, Vector3 up) {
    const Vector3 backward = Vector3::Normalize(-forward);
    // `up` must not be parallel to `forward`: their cross product would be zero and have no
    // direction. The final up axis is recomputed from two perpendicular unit vectors, so it needs
    // no normalising.
    const Vector3 right = Vector3::Normalize(Vector3::Cross(up, backward));
    return FromAxes(right, Vector3::Cross(backward, right), backward, position);
}

Matrix CreateBillboard(Vector3 position, Vector3 camera, Vector3 cameraUp, Vector3 cameraForward) {
    constexpr float kNearest = 0.01f;
    const Vector3 toCamera = camera - position;
    // Closer than 0.01 the offset is too short to give a dependable direction.
    return CreateWorld(position, toCamera.Length() < kNearest ? -cameraForward : toCamera, cameraUp);
}

Matrix CreateOrthographic(float width, float height, float zNear, float zFar) {
    return Matrix::CreateOrthographicOffCenter(-width / 2, width / 2, -height / 2, height / 2, zNear, zFar);
}

Matrix CreatePerspectiveFieldOfView(float fieldOfView, float aspectRatio, float zNear, float zFar) {
    if (fieldOfView <= 0 || fieldOfView >= MathHelper::Pi || zNear <= 0 || zNear >= zFar) {
        throw ArgumentOutOfRangeException("The angle and the depths enclose no view.");
    }
    // An angle of 90 degrees gives a focal length of 1. With depths 1 and 2, `depthScale` is -2: a
    // point at Z -1 gets depth 0 / 1 = 0, and one at Z -2 gets 2 / 2 = 1.
    const float focalLength = 1 / std::tan(fieldOfView / 2);
    const float depthScale = zFar / (zNear - zFar);
    return {
        .M11 = focalLength / aspectRatio, .M22 = focalLength, .M33 = depthScale, .M34 = -1, .M43 = zNear * depthScale};
}

Matrix CreateShadow(Vector3 towardLight, Plane plane) {
    const Plane ground = Plane::Normalize(plane);
    // W becomes the dot product of normal and light, and dividing by it cancels the length of
    // `towardLight`. On the ground Y = 0 with light (1, 2, 0), the point (3, 4, 0) becomes (2, 0,
    // 0) with W 2, which is (1, 0, 0).
    return Matrix::Identity * ground.DotNormal(towardLight) - HeightAlong(ground, towardLight);
}

Matrix CreateReflection(Plane mirror) {
    // The normal enters twice, in the height and in the shift, so one of length 2 would move
    // points four times too far.
    const Plane unit = Plane::Normalize(mirror);
    return Matrix::Identity - HeightAlong(unit, unit.Normal * 2);
}

std::optional<Decomposition> Decompose(const Matrix& matrix) {
    const Vector3 right = Right(matrix);
    const Vector3 up = Up(matrix);
    const Vector3 backward = Backward(matrix);
    const float volume = Volume(right, up, backward);
    if (volume == 0) {
        return std::nullopt;
    }
    // A nonzero volume rules out zero lengths in the divisions below. Giving X the volume's sign
    // turns a mirrored set of axes into a pure rotation, which a quaternion can hold.
    const Vector3 scale(std::copysign(right.Length(), volume), up.Length(), backward.Length());
    const Matrix rotation = FromAxes(right / scale.X, up / scale.Y, backward / scale.Z);
    return Decomposition{scale, Quaternion::CreateFromRotationMatrix(rotation), matrix.Translation()};
}

} // namespace Matrices
} // namespace sod
