#pragma once

#include "framework/graphics/SpriteBatch.h"

namespace sod::ChatManager {

/// Draws tagged text over a black shadow.
void DrawColorCodedStringWithShadow(SpriteBatch& spriteBatch, FontRef font, const std::string& text, Vector2 position,
                                    Color baseColor, float rotation, Vector2 origin, Vector2 baseScale,
                                    float maxWidth = -1, float spread = 2);

} // namespace sod::ChatManager
