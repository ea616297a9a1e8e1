/*
 * Holds the three-component operations that need `Matrix`, `MathHelper` or text formatting.
 * Clamping and the curves treat each axis on its own, while the two transforms mix the axes
 * through the rows of the matrix.
 */
#include "base/math/Vector3.h"

#include "base/math/Matrix.h"

#include <fmt/format.h>

namespace sod {

Vector3 Vector3::Clamp(Vector3 value, Vector3 min, Vector3 max) {
    return {MathHelper::Clamp(value.X, min.X, max.X), MathHelper::Clamp(value.Y, min.Y, max.Y),
            MathHelper::Clamp(value.Z, min.Z, max.Z)};
}

Vector3 Vector3::CatmullRom(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float amount) {
    return {MathHelper::CatmullRom(before.X, from.X, to.X, after.X, amount),
            MathHelper::CatmullRom(before.Y, from.Y, to.Y, after.Y, amount),
            MathHelper::CatmullRom(before.Z, from.Z, to.Z, after.Z, amount)};
}

Vector3 Vector3::Hermite(Vector3 from, Vector3 fromTangent, Vector3 to, Vector3 toTangent, float amount) {
    return {MathHelper::Hermite(from.X, fromTangent.X, to.X, toTangent.X, amount),
            MathHelper::Hermite(from.Y, fromTangent.Y, to.Y, toTangent.Y, amount),
            MathHelper::Hermite(from.Z, fromTangent.Z, to.Z, toTangent.Z, amount)};
}

// The member `Clamp` takes vectors and hides the scalar one, hence the `sod::`. Clamping keeps the
// curve from running past either end.
Vector3 Vector3::SmoothStep(Vector3 from, Vector3 to, float amount) {
    return Hermite(from, Zero, to, Zero, sod::Clamp(amount, 0, 1));
}

// Treats the position as a row vector with an implied fourth component of 1, which brings in M41
// to M43. The fourth column is not read, so no perspective division takes place.
Vector3 Vector3::Transform(Vector3 position, const Matrix& matrix) {
    return {position.X * matrix.M11 + position.Y * matrix.M21 + position.Z * matrix.M31 + matrix.M41,
            position.X * matrix.M12 + position.Y * matrix.M22 + position.Z * matrix.M32 + matrix.M42,
            position.X * matrix.M13 + position.Y * matrix.M23 + position.Z * matrix.M33 + matrix.M43};
}

// Leaves out the fourth row, since moving a direction does not change it. A scaling matrix changes
// the length, so a unit normal may need normalizing again.
Vector3 Vector3::TransformNormal(Vector3 normal, const Matrix& matrix) {
    return {normal.X * matrix.M11 + normal.Y * matrix.M21 + normal.Z * matrix.M31,
            normal.X * matrix.M12 + normal.Y * matrix.M22 + normal.Z * matrix.M32,
            normal.X * matrix.M13 + normal.Y * matrix.M23 + normal.Z * matrix.M33};
}

std::string Vector3::ToString() const {
    return fmt::format("{{X:{} Y:{} Z:{}}}", X, Y, Z);
}

} // namespace sod
