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
    const float width = kArtPixel * ToFloat(size);
    const Vector2 corner = centre - Vector2(width / 2);
    if (size < 3) {
        Fill(corner, Vector2(width), color);
        return;
    }
    const Color soft = color * 0.6f;
    Fill(corner + Vector2(kArtPixel, 0), {width - 2 * kArtPixel, width}, soft);
    Fill(corner + Vector2(0, kArtPixel), {width, width - 2 * kArtPixel}, soft);
}

void WeatherBrush::Fill(Vector2 corner, Vector2 size, Color color) {
    _batch.Draw(_plain, corner, kOnePixel, color, 0, Vector2::Zero, size);
}

} // namespace sod
