#pragma once

#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"

namespace sod {

/// Draws plain squares and lines for debugging overlays, between `Begin` and `End`, with a sprite batch of its own.
class BasicDebugDrawer {
public:
    explicit BasicDebugDrawer(GraphicsDevice& graphicsDevice);

    void Begin(const std::optional<Matrix>& matrix = std::nullopt);
    void End() { _spriteBatch.End(); }

    /// X and Y are the top left corner, Z and W the size.
    void DrawSquare(Vector4 positionAndSize, Color color) {
        DrawSquare(positionAndSize.XY(), positionAndSize.ZW(), color);
    }
    void DrawSquare(Vector2 position, Vector2 size, Color color);
    void DrawSquareFromCenter(Vector2 center, Vector2 size, float rotation, Color color);
    /// Centred on the segment.
    void DrawLine(Vector2 start, Vector2 end, float width, Color color);

private:
    void Stretch(Vector2 position, Vector2 size, float rotation, Vector2 origin, Color color);

    SpriteBatch _spriteBatch;
    Texture2D _texture;
};

} // namespace sod
