#include "render/effects/WeatherBrush.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"

namespace sod {
namespace {

constexpr float kArtPixel = 2;
constexpr Rectangle kOnePixel{0, 0, 1, 1};

} // namespace

WeatherBrush::WeatherBrush(SpriteBatch& batch) : _batch(batch), _plain(TextureAssets::MagicPixel.Value()) {}

void WeatherBrush::Streak(Vector2 head, Vector2 way, float width, Color color) {
    const VertexColors fading(Color::Transparent, color, color, Color::Transparent);
    _batch.Draw(_plain, head, kOnePixel, fading, way.ToRotation(), Vector2(1, 0.5f), Vector2(way.Length(), width));
}

void WeatherBrush::Flake(Vector2 centre, int size, Color color) {
    constexpr int kHeart = 2;
    const auto fill = [&](float width, float height, Color shade) {
        const Vector2 extent = Vector2(width, height) * kArtPixel;
        _batch.Draw(_plain, centre - extent / 2, kOnePixel, shade, 0, Vector2::Zero, extent);
    };
    const auto heart = ToFloat(Min(size, kHeart));
    fill(heart, heart, color);
    if (size > kHeart) {
        fill(4, 2, color * 0.3f);
        fill(2, 4, color * 0.3f);
    }
}

} // namespace sod
