/*
 * Writes the four channels as decimal numbers inside one pair of braces.
 */
#include "base/math/Color.h"

#include <fmt/format.h>

namespace sod {

std::string Color::ToString() const {
    return fmt::format("{{R:{0} G:{1} B:{2} A:{3}}}", R, G, B, A);
}

} // namespace sod
