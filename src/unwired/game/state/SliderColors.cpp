/*
 * The saturation, lightness and opacity tracks read the shared v3_1 at each call, so it must be
 * set first; the hue track ignores it.
 */
#include "unwired/game/state/SliderColors.h"

#include "game/state/Hsl.h"

namespace sod::DelegateMethods {

Color ColorLerp_HSL_H(float percent) {
    return Main::hslToRgb(percent, 1, 0.5f);
}

Color ColorLerp_HSL_S(float percent) {
    return Main::hslToRgb(v3_1.X, percent, v3_1.Z);
}

Color ColorLerp_HSL_L(float percent) {
    // Lightness runs from 0.15 at 0 through 0.575 at 0.5 to 1, so the track doesn't start at
    // black.
    return Main::hslToRgb(v3_1.X, v3_1.Y, percent * 0.85f + 0.15f);
}

Color ColorLerp_HSL_O(float percent) {
    return Color::Lerp(Color::White, Main::hslToRgb(v3_1.X, v3_1.Y, v3_1.Z), percent);
}

} // namespace sod::DelegateMethods
