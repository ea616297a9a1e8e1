#pragma once

#include "base/math/Color.h"
#include "base/math/Vector2.h"

namespace sod {

/// From its edge to its core.
struct GlowColors {
    Color edge, body, core;
};

/// Draws the stretch that a beam has come as one bright line, which soon goes out. It flares where it begins, and
/// bursts where it ends. A stretch that begins where another has just ended goes on with it.
void ShowBeam(Vector2 from, Vector2 to, const GlowColors& colors);

/// Draws the stretch that the shot in that slot came in this step as a part of its tail, one line that ends in a point.
/// The width is that of its head, in pixels.
void ShowTail(int shot, Vector2 from, Vector2 to, float width, const GlowColors& colors);

/// Around the light of what hurts players.
inline constexpr Color kFoesEdge{232, 60, 36};

// What magic and strange machines burst in.
inline constexpr GlowColors kPinkGlow{{150, 24, 116}, {244, 92, 196}, {255, 228, 246}};
inline constexpr GlowColors kPurpleGlow{{66, 24, 120}, {150, 72, 230}, {236, 214, 255}};
inline constexpr GlowColors kBlueGlow{{32, 52, 170}, {72, 140, 255}, {222, 240, 255}};
inline constexpr GlowColors kFireGlow{{196, 48, 16}, {255, 148, 36}, {255, 248, 206}};
inline constexpr GlowColors kGoldGlow{{150, 92, 12}, {250, 196, 44}, {255, 250, 200}};
inline constexpr GlowColors kGreenGlow{{20, 104, 40}, {84, 224, 72}, {236, 255, 214}};
inline constexpr GlowColors kWhiteGlow{{96, 110, 150}, {206, 218, 244}, {255, 255, 255}};
inline constexpr GlowColors kRedGlow{{120, 16, 36}, {240, 60, 72}, {255, 222, 214}};
inline constexpr GlowColors kIceGlow{{52, 116, 196}, {148, 212, 250}, {244, 252, 255}};
inline constexpr GlowColors kCursedGlow{{48, 112, 8}, {148, 232, 32}, {244, 255, 184}};
inline constexpr GlowColors kCyanGlow{{16, 100, 132}, {60, 212, 212}, {226, 255, 248}};
inline constexpr GlowColors kDarkGlow{{30, 16, 48}, {94, 40, 140}, {206, 150, 240}};

/// A burst of coloured fire: it flashes, opens up to that radius in pixels, and goes out from within.
void ShowBurst(Vector2 position, float radius, const GlowColors& colors);

} // namespace sod
