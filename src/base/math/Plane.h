#pragma once

#include "base/math/Vector4.h"

namespace sod {

/// The points p for which Dot(Normal, p) + D is zero.
struct Plane {
    float D = 0;
    Vector3 Normal;

    /// Faces the side from which the points are seen to run counter-clockwise.
    static Plane Through(Vector3 first, Vector3 second, Vector3 third) {
        const Vector3 normal = Vector3::Normalize(Vector3::Cross(second - first, third - first));
        return {-Vector3::Dot(normal, first), normal};
    }

    constexpr float Dot(Vector4 value) const { return Vector4::Dot({Normal, D}, value); }
    constexpr float DotCoordinate(Vector3 point) const { return DotNormal(point) + D; }
    constexpr float DotNormal(Vector3 direction) const { return Vector3::Dot(Normal, direction); }

    /// The same plane with a unit normal.
    static Plane Normalize(Plane plane) {
        const float scale = 1 / plane.Normal.Length();
        return {plane.D * scale, plane.Normal * scale};
    }

    constexpr bool operator==(const Plane&) const = default;
};

} // namespace sod
