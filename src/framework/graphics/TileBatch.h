#pragma once

#include "framework/graphics/SpriteBatch.h"

namespace sod {

/// A sprite batch for what is lit per corner. A `Vector4` destination is x, y, width and height.
class TileBatch : public SpriteBatch {
public:
    using SpriteBatch::Draw;
    using SpriteBatch::SpriteBatch;

    /// Stretches the whole texture over the destination.
    void Draw(TextureRef texture, Vector4 destination, const VertexColors& colors) {
        Draw(texture, destination, std::nullopt, colors, Vector2::Zero, SpriteEffects::None, 0);
    }

    /// The destination's width and height are scale factors here.
    void Draw(TextureRef texture, Vector4 destination, Source source, const VertexColors& colors) {
        Draw(texture, Vector2(destination.X, destination.Y), source, colors, 0, Vector2::Zero,
             Vector2(destination.Z, destination.W));
    }

    /// The source is scaled as the whole texture would be to fill the destination.
    void Draw(TextureRef texture, Vector4 destination, Source source, const VertexColors& colors, Vector2 origin,
              SpriteEffects effects, float rotation) {
        const Vector2 scale = Vector2(destination.Z, destination.W) / Vector2(texture->Width, texture->Height);
        Draw(texture, Vector2(destination.X, destination.Y), source, colors, rotation, origin, scale, effects);
    }

    void Draw(TextureRef texture, Vector2 position, Source source, const VertexColors& colors, Vector2 origin,
              float scale, SpriteEffects effects) {
        Draw(texture, position, source, colors, 0, origin, scale, effects);
    }
};

} // namespace sod
