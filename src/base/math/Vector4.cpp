/*
 * Carries out the four-component operations that lean on the scalar helpers or on a matrix.
 * Clamping and the curves treat X, Y, Z and W as four separate scalar problems sharing one amount,
 * while the transform mixes all four. Nothing here changes its arguments; results come back as new
 * vectors.
 */
#include "base/math/Vector4.h"

#include "base/math/Matrix.h"

#include <fmt/format.h>

namespace sod {

// Each component has its own bounds, so one call can hold X to 0..1 and Y to 0..10.
Vector4 Vector4::Clamp(Vector4 value, Vector4 min, Vector4 max) {
    return {MathHelper::Clamp(value.X, min.X, max.X), MathHelper::Clamp(value.Y, min.Y, max.Y),
            MathHelper::Clamp(value.Z, min.Z, max.Z), MathHelper::Clamp(value.W, min.W, max.W)};
}

Vector4 Vector4::CatmullRom(Vector4 before, Vector4 from, Vector4 to, Vector4 after, float amount) {
    return {MathHelper::CatmullRom(before.X, from.X, to.X, after.X, amount),
            MathHelper::CatmullRom(before.Y, from.Y, to.Y, after.Y, amount),
            MathHelper::CatmullRom(before.Z, from.Z, to.Z, after.Z, amount),
            MathHelper::CatmullRom(before.W, from.W, to.W, after.W, amount)};
}

Vector4 Vector4::Hermite(Vector4 from, Vector4 fromTangent, Vector4 to, Vector4 toTangent, float amount) {
    return {MathHelper::Hermite(from.X, fromTangent.X, to.X, toTangent.X, amount),
            MathHelper::Hermite(from.Y, fromTangent.Y, to.Y, toTangent.Y, amount),
            MathHelper::Hermite(from.Z, fromTangent.Z, to.Z, toTangent.Z, amount),
            MathHelper::Hermite(from.W, fromTangent.W, to.W, toTangent.W, amount)};
}

Vector4 Vector4::SmoothStep(Vector4 from, Vector4 to, float amount) {
    // Flat tangents at both ends make the curve start and stop gently: an amount of 0.25 gives
    // 0.15625 of the way. Clamping first keeps amounts outside 0..1 from running past either end.
    return Hermite(from, Zero, to, Zero, sod::Clamp(amount, 0, 1));
}

Vector4 Vector4::Transform(Vector4 vector, const Matrix& matrix) {
    // The vector is a row on the left of the matrix, so the fourth row is added in proportion to
    // W: with W at 1 it shifts the result fully, with W at 0 not at all. No division by the
    // resulting W follows.
    return {vector.X * matrix.M11 + vector.Y * matrix.M21 + vector.Z * matrix.M31 + vector.W * matrix.M41,
            vector.X * matrix.M12 + vector.Y * matrix.M22 + vector.Z * matrix.M32 + vector.W * matrix.M42,
            vector.X * matrix.M13 + vector.Y * matrix.M23 + vector.Z * matrix.M33 + vector.W * matrix.M43,
            vector.X * matrix.M14 + vector.Y * matrix.M24 + vector.Z * matrix.M34 + vector.W * matrix.M44};
}

std::string Vector4::ToString() const {
    // Doubled braces are the format library's escape for literal ones, giving for example {X:1 Y:2
    // Z:3 W:4}.
    return fmt::format("{{X:{} Y:{} Z:{} W:{}}}", X, Y, Z, W);
}

} // namespace sod
