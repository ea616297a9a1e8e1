#include "render/effects/StormOverlay.h"

#include "base/random/UnifiedRandom.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/GameTime.h"
#include "game/state/FrameState.h"
#include "game/state/Weather.h"
#include "render/sky/SkyElements.h"
#include "render/sky/Twilight.h"

namespace sod {
namespace {

/// In texels.
constexpr int kArtPixel = 2;
/// How far beyond the view the pieces are before they come back on the other side.
constexpr int kMargin = 24;
constexpr int kMostPieces = 4000;

/// The distances at which the pieces fly, from far to near.
struct Depth {
    /// Of every hundred pieces.
    int share;
    float pace;
    /// How much of the view's motion they follow.
    float parallax;
    float strength;
};

constexpr Array<Depth, 3> kDepths{Depth{60, 0.45f, 0.4f, 0.55f}, {30, 0.7f, 0.65f, 0.8f}, {10, 1, 0.9f, 1}};

struct Piece {
    Vector2 place;
    /// From 0 to 1: those with the least appear first.
    float order = 0;
    float phase = 0;
};

const std::vector<Piece>& Pieces() {
    static const std::vector<Piece> pieces = [] {
        UnifiedRandom random(79);
        std::vector<Piece> made(kMostPieces);
        for (Piece& piece : made) {
            piece.place = {random.NextFloat(), random.NextFloat()};
            piece.order = random.NextFloat();
            piece.phase = random.NextFloat() * MathHelper::TwoPi;
        }
        return made;
    }();
    return pieces;
}

/// From 0 to the span.
float Wrapped(double coordinate, float span) {
    const auto rest = ToFloat(std::fmod(coordinate, ToDouble(span)));
    return rest < 0 ? rest + span : rest;
}

class Painter {
public:
    Painter(SpriteBatch& batch, Color light) : _batch(batch), _light(light) {}

    /// In art pixels from the place.
    void Fill(Vector2 place, Rectangle area, Vector3 color, float strength) {
        constexpr Rectangle kOnePixel{0, 0, 1, 1};
        const Vector3 lit = color * _light.ToVector3();
        _batch.Draw(_plain,
                    Rectangle(ToInt(place.X) + area.X * kArtPixel, ToInt(place.Y) + area.Y * kArtPixel,
                              area.Width * kArtPixel, area.Height * kArtPixel),
                    kOnePixel, Color(Vector4(lit, 1) * strength));
    }

    /// A streak that ends at the place, as long as the vector.
    void Trail(Vector2 place, Vector2 way, float width, Vector3 color, float strength) {
        constexpr Rectangle kOnePixel{0, 0, 1, 1};
        _batch.Draw(_plain, place - way, kOnePixel, Color(Vector4(color * _light.ToVector3(), 1) * strength),
                    way.ToRotation(), Vector2(0, 0.5f), Vector2(way.Length(), width));
    }

private:
    SpriteBatch& _batch;
    Texture2D* _plain = TextureAssets::MagicPixel.Value();
    Color _light;
};

/// A crumb, a clump, or a soft flake with a bright heart. A gale draws them out along their way.
void DrawFlake(Painter& painter, Vector2 place, int depth, Vector2 way, float strength) {
    constexpr Vector3 kFar{0.84f, 0.9f, 1};
    if (way != Vector2::Zero) {
        painter.Trail(place, way * (1 + 0.4f * depth), kArtPixel * (1 + 0.5f * depth), kFar, strength * 0.9f);
        return;
    }
    switch (depth) {
    case 0:
        painter.Fill(place, {0, 0, 1, 1}, kFar, strength);
        break;
    case 1:
        painter.Fill(place, {0, 0, 2, 2}, kFar, strength);
        break;
    default:
        painter.Fill(place, {-1, 0, 4, 2}, Vector3::One, strength * 0.7f);
        painter.Fill(place, {0, -1, 2, 4}, Vector3::One, strength * 0.7f);
        break;
    }
}

/// A streak as long as it is near, pale or dark against the haze, or a tumbling crumb.
void DrawGrain(Painter& painter, Vector2 place, int depth, const Piece& piece, float strength) {
    constexpr Array<Vector3, 3> kSands{Vector3(1.0f, 0.93f, 0.7f), {0.72f, 0.5f, 0.28f}, {0.42f, 0.27f, 0.16f}};
    const int kind = ToInt(piece.phase) % kSands.Length();
    const int length = 6 + 7 * depth + ToInt(piece.order * 8);
    if (kind == 2) {
        painter.Fill(place, {0, 0, 1 + depth, 1 + depth / 2}, kSands[kind], strength);
        return;
    }
    painter.Fill(place, {0, 0, length, 1}, kSands[kind], strength * 0.85f);
}

} // namespace

StormOverlay::StormOverlay(Load load, std::unique_ptr<ScreenShaderData> shader)
    : SimpleOverlay("Images/Misc/Perlin", std::move(shader), EffectPriority::High, RenderLayers::Landscape),
      _load(load) {}

Color StormOverlay::Tint() const {
    return _load == Load::Snow ? Main::SnowLight() : Main::ColorOfTheSkies;
}

Vector2 StormOverlay::Speed() const {
    const float wind = Main::windSpeedCurrent;
    if (_load == Load::Sand) {
        return {wind * 22 + (wind < 0 ? -3 : 3), 0.5f};
    }
    return {std::copysign(std::sqrt(Abs(wind)), wind) * (Main::cloudAlpha + 0.3f) * 9, 1.8f + 1.4f * Main::cloudAlpha};
}

void StormOverlay::Update(const GameTime& gameTime) {
    SimpleOverlay::Update(gameTime);
    if (!IsSkyFrozen()) {
        const float ticks = ToFloat(gameTime.ElapsedGameTime.TotalSeconds()) * 60;
        _travelX += ToDouble(Speed().X * ticks);
        _travelY += ToDouble(Speed().Y * ticks);
    }
}

void StormOverlay::Draw(SpriteBatch& spriteBatch) {
    GetShader().UseProgress(Drive * Opacity);
    SimpleOverlay::Draw(spriteBatch);
}

void StormOverlay::DrawSprites(SpriteBatch& spriteBatch) {
    const Vector2 span(Main::screenWidth() + 2 * kMargin, Main::screenHeight() + 2 * kMargin);
    const Vector2 view = Main::screenPosition();
    Array<Vector2, kDepths.Length()> drifts;
    for (int depth = 0; depth < kDepths.Length(); depth++) {
        const Depth& at = kDepths[depth];
        drifts[depth] = {Wrapped(_travelX * ToDouble(at.pace) - ToDouble(view.X * at.parallax), span.X),
                         Wrapped(_travelY * ToDouble(at.pace) - ToDouble(view.Y * at.parallax), span.Y)};
    }

    const float gale = Min(Abs(Main::windSpeedCurrent) * 2, 1.0f);
    const float sway = 7 * (1 - gale);
    const float beat = Wrapped(_travelY / 60, MathHelper::TwoPi);
    const float gustAlong = Wrapped(_travelX / 260, MathHelper::TwoPi);
    const Vector2 way = gale < 0.3f ? Vector2::Zero : Speed() * (2.4f * gale);
    const float strength = Drive * Opacity;
    const float crowd = (1 + 2 * gale) * (0.5f + 0.5f * Main::gfxQuality());
    const int count = Min(ToInt(span.X * span.Y / 1100 * crowd), kMostPieces);
    Painter painter(spriteBatch, Color(Tint().ToVector4() * 1.25f + Vector4(0.12f)));

    for (int index = 0; index < count; index++) {
        const Piece& piece = Pieces()[static_cast<std::size_t>(index)];
        if (piece.order >= strength) {
            continue;
        }
        const int hundredth = index % 100;
        const int depth = hundredth < kDepths[0].share ? 0 : hundredth < kDepths[0].share + kDepths[1].share ? 1 : 2;
        Vector2 place = piece.place * span + drifts[depth];
        place.X += sway > 0 ? sway * std::sin(beat + piece.phase) : 0;
        place -= Vector2(place.X >= span.X ? span.X : 0, place.Y >= span.Y ? span.Y : 0) + Vector2(kMargin);

        // A gale comes in gusts, between which the air is nearly clear.
        const float gust =
            gale > 0 ? std::sin(place.X / 170 - gustAlong + 1.3f * std::sin(place.Y / 120 + gustAlong)) : 1;
        const float density = strength * (1 - 0.45f * gale * (1 - gust));
        if (const float shown = Clamp((density - piece.order) * 5, 0.0f, 1.0f) * kDepths[depth].strength; shown > 0) {
            if (_load == Load::Snow) {
                DrawFlake(painter, place, depth, way, shown);
            } else {
                DrawGrain(painter, place, depth, piece, shown);
            }
        }
    }
}

} // namespace sod
