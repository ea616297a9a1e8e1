#pragma once

namespace sod {

/// A level as a 16-bit sample. Peaks are rounded off short of full scale, which leaves room for the effects.
inline std::int16_t SoftLimited(float level) {
    constexpr float kKnee = 0.4f;
    constexpr float kRoomAboveKnee = 0.3f;
    const float excess = std::abs(level) - kKnee;
    if (excess > 0) {
        level = std::copysign(kKnee + kRoomAboveKnee * std::tanh(excess / kRoomAboveKnee), level);
    }
    return static_cast<std::int16_t>(level * INT16_MAX);
}

} // namespace sod
