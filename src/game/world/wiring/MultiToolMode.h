#pragma once

namespace sod {

/// What the wire tool works on, as flags.
enum class MultiToolMode { Red = 1, Green = 2, Blue = 4, Yellow = 8, Actuator = 16, Cutter = 32 };

constexpr bool HasFlag(MultiToolMode mode, MultiToolMode flag) {
    return (static_cast<int>(mode) & static_cast<int>(flag)) != 0;
}

} // namespace sod
