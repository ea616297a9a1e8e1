/*
 * Writes a point as text: (3, -4) gives {X:3 Y:-4}.
 */
#include "base/math/Point.h"

#include <fmt/format.h>

namespace sod {

std::string Point::ToString() const {
    return fmt::format("{{X:{} Y:{}}}", X, Y);
}

} // namespace sod
