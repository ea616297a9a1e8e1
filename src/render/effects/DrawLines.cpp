/*
 * Draws straight lines and outlines in world coordinates as rows of tinted squares. DrawDots does
 * the drawing: it steps along the line and asks a callback for the colour at each step. The
 * DrawLine overloads supply that callback, and the outline functions split a shape into sides that
 * they pass to DrawLine. The tile versions first multiply by kTileSize.
 */
#include "render/effects/DrawLines.h"

#include "content/assets/TextureAssets.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"

namespace sod::Utils {
namespace {

constexpr float kPlainWidth = 4;

template <class Shade>
void DrawDots(SpriteBatch& sb, Vector2 start, Vector2 end, float width, Shade shadeAt) {
    const float length = start.Distance(end);
    // With an infinite length or a width of zero the loop below would never end.
    if (!std::isfinite(length) || width <= 0) {
        return;
    }
    const Vector2 direction = (end - start).SafeNormalize(Vector2::UnitX);
    const float rotation = direction.ToRotation();
    // A length of 10 and a width of 4 give three squares, at offsets 0, 0 and 4, with shades 0,
    // 0.4 and 0.8.
    for (int dot = 0; dot * width <= length; dot++) {
        // The dots lag one step behind their shade, so the first two coincide.
        const Vector2 position = start + direction * (sod::Max(dot - 1, 0) * width) - Main::screenPosition();
        // The case for dot 0 also avoids 0 / 0 when both ends coincide.
        const Color color = shadeAt(dot == 0 ? 0 : dot * width / length);
        sb.Draw(TextureAssets::BlackTile.Value(), position, std::nullopt, color, rotation, Vector2::Zero,
                width / kTileSize);
    }
}

/// Calls `drawSide` from each of the two corners to both of its neighbours.
template <class DrawSide>
void ForEachSide(Vector2 start, Vector2 end, DrawSide drawSide) {
    // Shading runs from the two given corners to the other two, so the sides meet in matching
    // colours.
    for (const Vector2 corner : {start, end}) {
        drawSide(corner, Vector2(start.X, end.Y));
        drawSide(corner, Vector2(end.X, start.Y));
    }
}

} // namespace

void DrawLine(SpriteBatch& sb, Vector2 start, Vector2 end, Color colorStart, Color colorEnd, float width) {
    DrawDots(sb, start, end, width, [&](float along) { return Color::Lerp(colorStart, colorEnd, along); });
}

void DrawLine(SpriteBatch& sb, Vector2 start, Vector2 end, Color color) {
    // The product scales alpha too, so the full alpha is put back: half of (200, 100, 0, 255) is
    // (100, 50, 0, 255).
    DrawDots(sb, start, end, kPlainWidth, [color](float along) { return Color(color * along, ToInt(color.A)); });
}

void DrawLine(SpriteBatch& sb, Point start, Point end, Color color) {
    DrawLine(sb, start.ToVector2() * kTileSize, end.ToVector2() * kTileSize, color);
}

void DrawRectangle(SpriteBatch& sb, Vector2 start, Vector2 end, Color colorStart, Color colorEnd, float width) {
    ForEachSide(start, end, [&](Vector2 from, Vector2 to) { DrawLine(sb, from, to, colorStart, colorEnd, width); });
}

void DrawRect(SpriteBatch& sb, Vector2 start, Vector2 end, Color color) {
    ForEachSide(start, end, [&](Vector2 from, Vector2 to) { DrawLine(sb, from, to, color); });
}

void DrawRect(SpriteBatch& sb, Rectangle rect, Color color) {
    DrawRect(sb, rect.TopLeft(), rect.BottomRight(), color);
}

void DrawRect(SpriteBatch& sb, Vector2 topLeft, Vector2 topRight, Vector2 bottomRight, Vector2 bottomLeft,
              Color color) {
    DrawLine(sb, topLeft, topRight, color);
    DrawLine(sb, topRight, bottomRight, color);
    DrawLine(sb, bottomRight, bottomLeft, color);
    DrawLine(sb, bottomLeft, topLeft, color);
}

void DrawRectForTilesInWorld(SpriteBatch& sb, Point start, Point end, Color color) {
    // The right side is drawn upwards with its squares turned to the right, so the far corner
    // moves in by one line width to end at the tile edge.
    DrawRect(sb, start.ToVector2() * kTileSize, end.ToVector2() * kTileSize - Vector2(kPlainWidth), color);
}

void DrawRectForTilesInWorld(SpriteBatch& sb, Rectangle rect, Color color) {
    DrawRectForTilesInWorld(sb, rect.Location(), Point(rect.Right(), rect.Bottom()), color);
}

} // namespace sod::Utils
