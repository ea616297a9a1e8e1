/*
 * Paints the weather by stretching one texel of a plain texture, so that a scale is also a size in
 * texels. The soft shapes fade through colours set per corner and may lie between texels; the hard
 * ones floor their anchor and are built from it in art pixels. Nothing is kept between calls but
 * the batch and the texture, so the order of calls decides only what lies on top.
 */
#include "render/effects/WeatherBrush.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"

#include <cmath>

namespace sod {
namespace {

constexpr float kArtPixel = 2;
constexpr Rectangle kOnePixel{0, 0, 1, 1};

} // namespace

WeatherBrush::WeatherBrush(SpriteBatch& batch) : _batch(batch), _plain(TextureAssets::MagicPixel.Value()) {}

void WeatherBrush::Streak(Vector2 head, Vector2 way, float width, Color color) {
    const VertexColors fading(Color::Transparent, color, color, Color::Transparent);
    // The origin is the middle of the right edge, which lands on the head. The left corners are
    // clear, so the quad fades back along `way`.
    _batch.Draw(_plain, head, kOnePixel, fading, way.ToRotation(), Vector2(1, 0.5f), Vector2(way.Length(), width));
}

void WeatherBrush::Dash(Vector2 head, Vector2 way, int thickness, Color color) {
    const auto inArtPixels = [](float texels) { return ToFloat(ToInt(std::round(texels / kArtPixel))); };
    const bool isFlat = Abs(way.X) >= Abs(way.Y);
    // Counted along the longer axis, and never shorter than it is thick. A `way` of (10, 4) with
    // thickness 1 gives length 5, front 3 and step -1: a bright run of 3 art pixels, then a paler
    // one of 2, shifted up by one.
    const float length = Max(inArtPixels(isFlat ? Abs(way.X) : Abs(way.Y)), ToFloat(thickness));
    const float front = std::ceil(length / 2);
    const float sign = (isFlat ? way.X : way.Y) < 0 ? -1.0f : 1.0f;
    const float step = -inArtPixels((isFlat ? way.Y : way.X) / 2);
    const auto fill = [&](float along, float across, float run, Color shade) {
        // From the head backwards.
        const float start = sign > 0 ? -along - run : along;
        const Vector2 corner = isFlat ? Vector2(start, across) : Vector2(across, start);
        const Vector2 extent = isFlat ? Vector2(run, thickness) : Vector2(thickness, run);
        _batch.Draw(_plain, head.Floor() + corner * kArtPixel, kOnePixel, shade, 0, Vector2::Zero, extent * kArtPixel);
    };
    fill(0, 0, front, color);
    // At length 1 the front is all there is, so no tail is drawn.
    if (length > front) {
        fill(front, step, length - front, color * 0.5f);
    }
}

void WeatherBrush::Flake(Vector2 centre, int size, Color color, int shape) {
    constexpr int kLarge = 3;
    const auto fill = [&](Vector2 corner, float width, float height) {
        _batch.Draw(_plain, centre.Floor() + corner * kArtPixel, kOnePixel, color, 0, Vector2::Zero,
                    Vector2(width, height) * kArtPixel);
    };
    // Small flakes are squares that grow right and down from the floored centre.
    if (size < kLarge) {
        fill({0, 0}, ToFloat(size), ToFloat(size));
        return;
    }
    // A star, a cross and a crumb, none of whose parts overlap.
    switch (shape % 3) {
    case 0:
        fill({0, -1}, 1, 1);
        fill({-1, 0}, 3, 1);
        fill({0, 1}, 1, 1);
        break;
    case 1:
        for (const Vector2 corner : {Vector2(-1, -1), {1, -1}, {0, 0}, {-1, 1}, {1, 1}}) {
            fill(corner, 1, 1);
        }
        break;
    default:
        fill({0, -1}, 1, 1);
        fill({-1, 0}, 2, 1);
        break;
    }
}

void WeatherBrush::Drift(Vector2 centre, Vector2 extent, Color color) {
    constexpr Color kNone = Color::Transparent;
    const auto fill = [&](Vector2 corner, float width, const VertexColors& shades) {
        _batch.Draw(_plain, centre + corner * extent, kOnePixel, shades, 0, Vector2::Zero, Vector2(width, 1) * extent);
    };
    // Six quads in two rows meet without overlap. Full colour lies only on the middle line, from
    // -0.3 to 0.3 of the half width, and each outer corner is clear.
    fill({-1, -1}, 0.7f, {kNone, kNone, color, kNone});
    fill({-0.3f, -1}, 0.6f, {kNone, kNone, color, color});
    fill({0.3f, -1}, 0.7f, {kNone, kNone, kNone, color});
    fill({-1, 0}, 0.7f, {kNone, color, kNone, kNone});
    fill({-0.3f, 0}, 0.6f, {color, color, kNone, kNone});
    fill({0.3f, 0}, 0.7f, {color, kNone, kNone, kNone});
}

} // namespace sod
