/*
 * Writes a point as text, so that 3 and -4 give {3, -4}.
 */
#include "base/core/Point16.h"

#include <fmt/format.h>

namespace sod {

std::string Point16::ToString() const {
    return fmt::format("{{{0}, {1}}}", X, Y);
}

} // namespace sod
