#pragma once

#include "base/math/Color.h"
#include "base/math/Rectangle.h"
#include "framework/graphics/SpriteEffects.h"

#include <optional>

namespace sod {

class SpriteBatch;
class Texture2D;

/// One sprite draw, held back so that a list of them can be adjusted and then drawn in one pass.
/// Without a source rectangle the whole texture is drawn; a layer depth is accepted and ignored.
struct DrawData {
    static constexpr std::optional<Rectangle> nullRectangle{};

    /// Borrowed for the frame.
    Texture2D* texture = nullptr;
    Vector2 position;
    Rectangle sourceRect;
    Color color;
    float rotation = 0;
    Vector2 origin;
    Vector2 scale;
    SpriteEffects effect = SpriteEffects::None;
    int shader = 0;
    bool ignorePlayerRotation = false;

    DrawData() = default;
    DrawData(Texture2D* texture, Vector2 position, Color color);
    DrawData(Texture2D* texture, Vector2 position, Color color, float rotation, Vector2 origin, float scale,
             SpriteEffects effect = {}, float inactiveLayerDepth = 0);
    DrawData(Texture2D* texture, Vector2 position, Color color, float rotation, Vector2 origin, Vector2 scale,
             SpriteEffects effect = {}, float inactiveLayerDepth = 0);
    DrawData(Texture2D* texture, Vector2 position, std::optional<Rectangle> sourceRect, Color color, float rotation,
             Vector2 origin, float scale, SpriteEffects effect = {}, float inactiveLayerDepth = 0);
    DrawData(Texture2D* texture, Vector2 position, std::optional<Rectangle> sourceRect, Color color, float rotation,
             Vector2 origin, Vector2 scale, SpriteEffects effect = {}, float inactiveLayerDepth = 0);

    void Draw(SpriteBatch& spriteBatch, Vector2 offset = Vector2::Zero) const;
};

} // namespace sod
