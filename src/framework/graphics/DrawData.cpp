/*
 * Stores the arguments of one sprite draw and replays them into a sprite batch later. The shorter
 * constructors fill in defaults and all end in the last one, which settles the source rectangle
 * once, so that drawing needs no further choice.
 */
#include "framework/graphics/DrawData.h"

#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"

namespace sod {

DrawData::DrawData(Texture2D* texture, Vector2 position, Color color)
    : DrawData(texture, position, color, 0, Vector2::Zero, 1) {}

DrawData::DrawData(Texture2D* texture, Vector2 position, Color color, float rotation, Vector2 origin, float scale,
                   SpriteEffects effect, float /*inactiveLayerDepth*/)
    : DrawData(texture, position, nullRectangle, color, rotation, origin, Vector2(scale), effect) {}

DrawData::DrawData(Texture2D* texture, Vector2 position, Color color, float rotation, Vector2 origin, Vector2 scale,
                   SpriteEffects effect, float /*inactiveLayerDepth*/)
    : DrawData(texture, position, nullRectangle, color, rotation, origin, scale, effect) {}

DrawData::DrawData(Texture2D* texture, Vector2 position, std::optional<Rectangle> sourceRect, Color color,
                   float rotation, Vector2 origin, float scale, SpriteEffects effect, float /*inactiveLayerDepth*/)
    : DrawData(texture, position, sourceRect, color, rotation, origin, Vector2(scale), effect) {}

// Without a source rectangle the texture's bounds are read here and kept, so assigning another
// `texture` later leaves the old rectangle in place. With one, the texture is not looked at.
DrawData::DrawData(Texture2D* texture, Vector2 position, std::optional<Rectangle> sourceRect, Color color,
                   float rotation, Vector2 origin, Vector2 scale, SpriteEffects effect, float /*inactiveLayerDepth*/)
    : texture(texture), position(position), sourceRect(sourceRect ? *sourceRect : Deref(texture).Bounds()),
      color(color), rotation(rotation), origin(origin), scale(scale), effect(effect) {}

// The offset is added for this call only: a position of (100, 50) with an offset of (4, -2) draws
// at (104, 48) and stays (100, 50).
void DrawData::Draw(SpriteBatch& spriteBatch, Vector2 offset) const {
    spriteBatch.Draw(texture, position + offset, sourceRect, color, rotation, origin, scale, effect);
}

} // namespace sod
