/*
 * Writes colours as lower-case hex digits, two for each channel, without a leading "#".
 */
#include "base/utils/ColorMath.h"

#include <fmt/format.h>

namespace sod::Utils {

std::string Hex3(Color color) {
    return fmt::format("{:02x}{:02x}{:02x}", color.R, color.G, color.B);
}

std::string Hex4(Color color) {
    return fmt::format("{}{:02x}", Hex3(color), color.A);
}

} // namespace sod::Utils
