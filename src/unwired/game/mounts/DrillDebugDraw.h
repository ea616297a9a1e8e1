#pragma once

#include "base/math/Color.h"

namespace sod {

/// A marker of the drill mount's debug overlay.
struct DrillDebugDraw {
    Vector2 point;
    Color color;
};

} // namespace sod
