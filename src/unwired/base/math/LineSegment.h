/*
 * Holds the two end points of a straight piece of line.
 */
#pragma once

#include "base/math/Vector2.h"

namespace sod {

struct LineSegment {
    Vector2 Start;
    Vector2 End;
};

} // namespace sod
