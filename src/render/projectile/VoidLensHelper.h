#pragma once

#include "projectile/Projectile.h"

namespace sod {

/// How a void lens looks at one moment.
struct VoidLensHelper {
    explicit VoidLensHelper(const Projectile& proj)
        : position(proj.Center()), opacity(proj.Opacity()), frameNumber(proj.frame) {}

    Vector2 position;
    float opacity;
    int frameNumber;
};

} // namespace sod
