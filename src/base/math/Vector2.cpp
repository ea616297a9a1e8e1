/*
 * Holds the parts of the float vector that need `Matrix`, trigonometry or text formatting. The
 * curves work on X and Y separately through `MathHelper`, and steering builds on `SafeNormalize`,
 * so that a zero offset does not turn into NaN.
 */
#include "base/math/Vector2.h"

#include "base/math/Matrix.h"

#include <cmath>
#include <fmt/format.h>

namespace sod {
namespace {

// The order of the tests matters: NaN fails both and so ends at `max`, and with bounds 5 and 2 the
// value 3 is raised to 5, then cut to 2.
float ClampComponent(float value, float min, float max) {
    const float raised = value < min ? min : value;
    return raised < max ? raised : max;
}

} // namespace

Vector2 Vector2::Clamp(Vector2 value, Vector2 min, Vector2 max) {
    return {ClampComponent(value.X, min.X, max.X), ClampComponent(value.Y, min.Y, max.Y)};
}

Vector2 Vector2::CatmullRom(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float amount) {
    return {MathHelper::CatmullRom(before.X, from.X, to.X, after.X, amount),
            MathHelper::CatmullRom(before.Y, from.Y, to.Y, after.Y, amount)};
}

Vector2 Vector2::Hermite(Vector2 from, Vector2 fromTangent, Vector2 to, Vector2 toTangent, float amount) {
    return {MathHelper::Hermite(from.X, fromTangent.X, to.X, toTangent.X, amount),
            MathHelper::Hermite(from.Y, fromTangent.Y, to.Y, toTangent.Y, amount)};
}

// Zero tangents flatten the curve at both ends. A NaN amount clamps to 1.
Vector2 Vector2::SmoothStep(Vector2 from, Vector2 to, float amount) {
    return Hermite(from, Zero, to, Zero, ClampComponent(amount, 0, 1));
}

// The position is a row vector, so the matrix keeps its translation in M41 and M42.
Vector2 Vector2::Transform(Vector2 position, const Matrix& matrix) {
    return {position.X * matrix.M11 + position.Y * matrix.M21 + matrix.M41,
            position.X * matrix.M12 + position.Y * matrix.M22 + matrix.M42};
}

Vector2 Vector2::TransformNormal(Vector2 normal, const Matrix& matrix) {
    return {normal.X * matrix.M11 + normal.Y * matrix.M21, normal.X * matrix.M12 + normal.Y * matrix.M22};
}

float Vector2::ToRotation() const {
    return ToFloat(std::atan2(ToDouble(Y), ToDouble(X)));
}

Vector2 Vector2::RotatedBy(double radians, Vector2 center) const {
    const float cosine = ToFloat(std::cos(radians));
    const float sine = ToFloat(std::sin(radians));
    const Vector2 offset = *this - center;
    return center + Vector2(offset.X * cosine - offset.Y * sine, offset.X * sine + offset.Y * cosine);
}

Vector2 Vector2::SafeNormalize(Vector2 defaultValue) const {
    return *this == Zero || HasNaNs() ? defaultValue : Normalize(*this);
}

// From (0, 0) toward (3, 4) with a limit of 2 this gives about (1.2, 1.6). A target already
// reached gives a zero step.
Vector2 Vector2::MoveTowards(Vector2 target, float maxDistance) const {
    const Vector2 way = target - *this;
    return way.Length() < maxDistance ? target : *this + way.SafeNormalize(Zero) * maxDistance;
}

std::string Vector2::ToString() const {
    return fmt::format("{{X:{} Y:{}}}", X, Y);
}

} // namespace sod
