// Ground to fight on.
#pragma once

#include <functional>
#include <optional>

#include "base/math/Point.h"

namespace sod::playtest {

/// A stretch of ground that can be walked from end to end, in columns.
struct Field {
    int left;
    int right;

    int Width() const { return right - left; }
};

/// Around whoever stands there. It ends at walls, cliffs and water, and where the ground has risen or fallen far.
Field FieldAround(Point feet);

/// The middle of the roomiest field near that place: under the open sky, or in a cave if the place is underground.
std::optional<Point> WidestFieldNear(Point place, const std::function<bool(Point)>& isWanted);

} // namespace sod::playtest
