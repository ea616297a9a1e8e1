/*
 * Blends between values and turns a steadily growing number into waves.
 */
#include "base/utils/Interpolation.h"

#include "base/core/Exceptions.h"

#include <cmath>

namespace sod::Utils {

float MultiLerp(float percent, std::span<const float> stops) {
    const int segments = ToInt(stops.size()) - 1;
    if (segments < 1) {
        throw ArgumentException("Interpolation needs at least two stops.");
    }
    const float step = 1.0f / segments;
    int segment = 0;
    // Stops at the last segment, so larger percents extend its line. With three stops the step is
    // 0.5, and 0.75 lands halfway along segment 1.
    for (float segmentEnd = step; segment < segments - 1 && percent / segmentEnd > 1; segmentEnd += step) {
        segment++;
    }
    return MathHelper::Lerp(stops[segment], stops[segment + 1], (percent - step * segment) / step);
}

float WrappedLerp(float value1, float value2, float percent) {
    const float doubled = 2 * percent;
    // The second half is mirrored: 0.75 doubles to 1.5 and becomes 0.5.
    return MathHelper::Lerp(value1, value2, doubled > 1 ? 2 - doubled : doubled);
}

float Turn01ToCyclic010(float value) {
    return 1 - (ToFloat(std::cos(ToDouble(value * MathHelper::TwoPi))) * 0.5f + 0.5f);
}

float PingPongFrom01To010(float value) {
    float phase = Mod(value, 1);
    // Lifts a negative remainder into range: -0.25 becomes 0.75, which gives 0.5.
    if (phase < 0) {
        phase += 1;
    }
    return phase >= 0.5f ? 2 - 2 * phase : 2 * phase;
}

} // namespace sod::Utils
