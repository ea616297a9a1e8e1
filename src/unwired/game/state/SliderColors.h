#pragma once

#include "base/utils/ColorMath.h"
#include "game/world/editing/DelegateSlots.h"

namespace sod::DelegateMethods {

/// The colour of a slider's track at a point from 0 to 1.
using ColorLerpMethod = Color (*)(float percent);

using Utils::ColorLerp_BlackToWhite;

// The hue, saturation, lightness and opacity tracks for the colour whose HSL is in `v3_1`.
Color ColorLerp_HSL_H(float percent);
Color ColorLerp_HSL_S(float percent);
Color ColorLerp_HSL_L(float percent);
Color ColorLerp_HSL_O(float percent);

} // namespace sod::DelegateMethods
