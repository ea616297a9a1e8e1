#pragma once

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"

namespace sod {

/// What shines of an item, to be drawn over its picture. Null without a glow, and for one that was drawn for the
/// projectile of the same name, which has another size.
inline Texture2D* GlowOver(const Texture2D& picture, int glowMask) {
    Texture2D* glow = glowMask == -1 ? nullptr : TextureAssets::GlowMask[glowMask].Value();
    return glow != nullptr && Utils::Size(*glow) == Utils::Size(picture) ? glow : nullptr;
}

} // namespace sod
