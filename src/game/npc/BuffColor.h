#pragma once

namespace sod::Main {

/// Each channel times its own factor, truncated.
constexpr Color buffColor(Color color, float R, float G, float B, float A) {
    return {ToInt(color.R * R), ToInt(color.G * G), ToInt(color.B * B), ToInt(color.A * A)};
}

} // namespace sod::Main
