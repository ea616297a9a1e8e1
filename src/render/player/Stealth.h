// How the two stealth armours fade their wearer and the weapon in hand.
#pragma once

#include "base/utils/ColorMath.h"

namespace sod {

/// Nobody vanishes altogether.
inline constexpr float kDeepestStealth = 0.03f;

/// Blue fades less than the other channels.
constexpr float ShroomiteBlue(float stealth) {
    return (1 + 10 * stealth) / 11;
}

inline Color VortexVeiled(Color color, float stealth) {
    return Utils::MultiplyRGBA(color, Color(Vector4::Lerp(Vector4::One, Vector4(0, 0.12f, 0.16f, 0), 1 - stealth)));
}

} // namespace sod
