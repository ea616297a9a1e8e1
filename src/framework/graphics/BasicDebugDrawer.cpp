/*
 * Draws every shape as one small white texture, stretched, turned and tinted by the sprite batch.
 * The public methods only choose position, size, angle and origin for Stretch.
 */
#include "framework/graphics/BasicDebugDrawer.h"

#include "engine/graphics/Texture.h"

namespace sod {
namespace {

constexpr int kSide = 4;

engine::TexturePtr CreateWhiteSquare() {
    engine::TexturePtr square = engine::Texture::Create(kSide, kSide);
    std::ranges::fill(square->RawData(), uint8_t{255});
    square->Apply();
    return square;
}

} // namespace

BasicDebugDrawer::BasicDebugDrawer(GraphicsDevice& graphicsDevice)
    : _spriteBatch(graphicsDevice), _texture(CreateWhiteSquare()) {}

void BasicDebugDrawer::Begin(const std::optional<Matrix>& matrix) {
    _spriteBatch.Begin(SpriteSortMode::Deferred, nullptr, nullptr, nullptr, nullptr, nullptr, matrix);
}

void BasicDebugDrawer::DrawSquare(Vector2 position, Vector2 size, Color color) {
    Stretch(position, size, 0, Vector2::Zero, color);
}

void BasicDebugDrawer::DrawSquareFromCenter(Vector2 center, Vector2 size, float rotation, Color color) {
    // The origin is in texture pixels: (2, 2) is the middle of the square, which therefore lands
    // on the centre and is the pivot.
    Stretch(center, size, rotation, Vector2(kSide / 2), color);
}

void BasicDebugDrawer::DrawLine(Vector2 start, Vector2 end, float width, Color color) {
    // The middle of the left edge sits on the start, so the width spreads evenly to both sides.
    Stretch(start, {start.Distance(end), width}, start.AngleTo(end), {0, kSide / 2}, color);
}

void BasicDebugDrawer::Stretch(Vector2 position, Vector2 size, float rotation, Vector2 origin, Color color) {
    // The batch wants a scale: a size of 10 becomes 2.5 times the 4 pixels.
    _spriteBatch.Draw(_texture, position, std::nullopt, color, rotation, origin, size / kSide, SpriteEffects::None, 1);
}

} // namespace sod
