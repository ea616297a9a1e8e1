/*
 * Writes a rectangle as text, with its size, not its far edges.
 */
#include "base/math/Rectangle.h"

#include <fmt/format.h>

namespace sod {

std::string Rectangle::ToString() const {
    return fmt::format("{{X:{} Y:{} Width:{} Height:{}}}", X, Y, Width, Height);
}

} // namespace sod
