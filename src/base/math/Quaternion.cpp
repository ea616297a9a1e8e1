#include "base/math/Quaternion.h"

#include "base/math/Matrix.h"

namespace sod {
namespace {

/// A quaternion and its negative are the same rotation; this is the one nearer to `from`.
Quaternion NearerForm(Quaternion from, Quaternion to) {
    return Quaternion::Dot(from, to) < 0 ? -to : to;
}

} // namespace

Quaternion Quaternion::CreateFromYawPitchRoll(float yaw, float pitch, float roll) {
    return CreateFromAxisAngle(Vector3::UnitY, yaw) * CreateFromAxisAngle(Vector3::UnitX, pitch) *
           CreateFromAxisAngle(Vector3::UnitZ, roll);
}

Quaternion Quaternion::CreateFromRotationMatrix(const Matrix& m) {
    // Each row is the answer times four times one of its components; the longest has lost the least precision.
    const Quaternion multiples[] = {
        {m.M23 - m.M32, m.M31 - m.M13, m.M12 - m.M21, 1 + m.M11 + m.M22 + m.M33},
        {1 + m.M11 - m.M22 - m.M33, m.M12 + m.M21, m.M13 + m.M31, m.M23 - m.M32},
        {m.M12 + m.M21, 1 - m.M11 + m.M22 - m.M33, m.M23 + m.M32, m.M31 - m.M13},
        {m.M13 + m.M31, m.M23 + m.M32, 1 - m.M11 - m.M22 + m.M33, m.M12 - m.M21},
    };
    return Normalize(std::ranges::max(multiples, {}, &Quaternion::LengthSquared));
}

Quaternion Quaternion::Lerp(Quaternion from, Quaternion to, float amount) {
    return Normalize(from * (1 - amount) + NearerForm(from, to) * amount);
}

Quaternion Quaternion::Slerp(Quaternion from, Quaternion to, float amount) {
    constexpr float kSmallestAngle = 0.001f;
    const Quaternion goal = NearerForm(from, to);
    const float angle = std::acos(Min(Dot(from, goal), 1.0f));
    if (angle < kSmallestAngle) {
        return Lerp(from, goal, amount);
    }
    return (from * std::sin((1 - amount) * angle) + goal * std::sin(amount * angle)) * (1 / std::sin(angle));
}

} // namespace sod
