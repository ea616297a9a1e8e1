// Second sheets, with the same frames as the body's, for what gives light of its own.
#pragma once

#include "content/assets/TextureAssets.h"
#include "render/npc/NPCDraw.h"

namespace sod {

/// White light that hides nothing behind it.
inline constexpr Color kGlowWhite{255, 255, 255, 0};

/// Lies exactly over the body.
inline void DrawGlowMask(const NPCDraw& draw, int mask, Color color = kGlowWhite) {
    NPCSprite glow = draw.Body();
    glow.texture = TextureAssets::GlowMask[mask].Value();
    glow.color = color;
    draw.Queue(glow);
}

} // namespace sod
