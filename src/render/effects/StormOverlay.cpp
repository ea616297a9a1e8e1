#include "render/effects/StormOverlay.h"

#include "base/random/UnifiedRandom.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/GameTime.h"
#include "game/particles/Rain.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "render/effects/WeatherBrush.h"
#include "render/sky/SkyColor.h"
#include "render/sky/SkyElements.h"
#include "render/sky/Twilight.h"

namespace sod {
namespace {

/// How far beyond the view the pieces are before they come back on the other side.
constexpr int kMargin = 40;
constexpr int kMostPieces = 4000;

/// What falls is gone before it comes to the earth's own backdrop.
float AboveGround(float y) {
    constexpr float kFade = 160;
    return Clamp((ToFloat(Main::worldSurface) * kTileSize - Main::screenPosition().Y - y) / kFade, 0.0f, 1.0f);
}

/// From 0 to the span.
float Wrapped(double coordinate, float span) {
    const auto rest = ToFloat(std::fmod(coordinate, ToDouble(span)));
    return rest < 0 ? rest + span : rest;
}

} // namespace

struct StormOverlay::Piece {
    Vector2 place;
    /// From 0 to 1: those with the least appear first.
    float order = 0;
    float phase = 0;
};

/// A distance at which pieces fly.
struct StormOverlay::Depth {
    /// Of every hundred pieces.
    int share;
    float pace;
    /// How much of the view's motion they follow.
    float parallax;
    float strength;
    /// Of the streak that a piece draws out, and of a flake that hardly moves, in art pixels.
    float width;
};

/// What a load looks like: from far to near, there are fewer pieces, which are faster and larger.
struct StormOverlay::Look {
    Array<Depth, 3> depths;
    Array<Vector3, 3> colors;
    /// Of the streaks, in ticks of flight.
    float length;

    const Depth& DepthOf(int index) const {
        const int hundredth = index % 100;
        return depths[hundredth < depths[0].share ? 0 : hundredth < depths[0].share + depths[1].share ? 1 : 2];
    }
};

const StormOverlay::Look& StormOverlay::LookOf(Load load) {
    constexpr Vector3 kDrop{0.84f, 0.94f, 1.06f};
    // Shows against clouds and snowy peaks.
    constexpr Vector3 kDeepDrop{0.36f, 0.52f, 0.8f};
    constexpr Vector3 kFlake{0.9f, 0.95f, 1};
    static constexpr Look kRain{
        .depths = {Depth{62, 0.5f, 0.35f, 0.45f, 1}, {28, 0.7f, 0.6f, 0.45f, 2}, {10, 0.9f, 0.85f, 0.55f, 2}},
        .colors = {kDrop, kDrop, kDeepDrop},
        .length = 1.5f};
    static constexpr Look kSnow{
        .depths = {Depth{66, 0.45f, 0.4f, 0.6f, 1}, {24, 0.75f, 0.65f, 0.85f, 2}, {10, 1.1f, 0.9f, 1, 2}},
        .colors = {kFlake, kFlake, kFlake},
        .length = 1.1f};
    static constexpr Look kSand{
        .depths = {Depth{60, 0.5f, 0.4f, 0.7f, 1}, {30, 0.8f, 0.65f, 0.8f, 2}, {10, 1.2f, 0.9f, 0.55f, 3}},
        .colors = {Vector3(0.96f, 0.76f, 0.46f), {0.74f, 0.5f, 0.27f}, {0.5f, 0.31f, 0.17f}},
        .length = 1.5f};
    return load == Load::Rain ? kRain : load == Load::Snow ? kSnow : kSand;
}

const std::vector<StormOverlay::Piece>& StormOverlay::Pieces() {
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

/// Rain comes and goes beside the storms, of which one takes the place of the other.
StormOverlay::StormOverlay(Load load, std::unique_ptr<ScreenShaderData> shader)
    : SimpleOverlay("Images/Misc/Perlin", std::move(shader),
                    load == Load::Rain ? EffectPriority::Medium : EffectPriority::High, RenderLayers::Landscape),
      _load(load) {}

bool StormOverlay::IsVisible() {
    return Main::IsSurfaceInView() && Max(GetShader().CombinedOpacity(), Drive * Opacity) > 0;
}

Color StormOverlay::Tint() const {
    return _load == Load::Rain ? Main::BackdropLight() : _load == Load::Snow ? Main::SnowLight() : Main::SandLight();
}

float StormOverlay::Gust() const {
    // Two swells that seldom meet, so that no gust is like the one before.
    const auto swell = [this](double period) {
        return ToFloat(std::sin(_ticks * ToDouble(MathHelper::TwoPi) / period));
    };
    return Clamp(0.5f + 0.4f * swell(310) + 0.3f * swell(187), 0.0f, 1.0f);
}

Vector2 StormOverlay::Speed() const {
    const float wind = Main::windSpeedCurrent;
    switch (_load) {
    case Load::Rain:
        return Rain::GetRainFallVelocity();
    case Load::Sand:
        return {wind * 22 + (wind < 0 ? -3 : 3), 0.5f};
    default:
        return {std::copysign(std::sqrt(Abs(wind)), wind) * (Main::cloudAlpha + 0.3f) * (8 + 14 * Gust()),
                1.8f + 1.4f * Main::cloudAlpha};
    }
}

void StormOverlay::Update(const GameTime& gameTime) {
    SimpleOverlay::Update(gameTime);
    if (!IsSkyFrozen()) {
        const float ticks = ToFloat(gameTime.ElapsedGameTime.TotalSeconds()) * 60;
        _ticks += ToDouble(ticks);
        _travelX += ToDouble(Speed().X * ticks);
        _travelY += ToDouble(Speed().Y * ticks);
    }
}

void StormOverlay::Draw(SpriteBatch& spriteBatch) {
    if (_load != Load::Rain) {
        GetShader().UseProgress(Drive * Opacity);
        SimpleOverlay::Draw(spriteBatch);
    }
}

Vector2 StormOverlay::PlaceOf(const Piece& piece, const Depth& depth, Vector2 span) const {
    // Each has a pace of its own, and comes back elsewhere along the edge, or the eye would soon know the pattern.
    constexpr double kElsewhere = 0.618;
    const double pace = ToDouble(depth.pace * (0.88f + 0.24f * piece.order));
    const Vector2 view = Main::screenPosition() * depth.parallax;
    const double x = ToDouble(piece.place.X * span.X) + _travelX * pace - ToDouble(view.X);
    const double y = ToDouble(piece.place.Y * span.Y) + _travelY * pace - ToDouble(view.Y);
    if (_load == Load::Sand) {
        const double rounds = std::floor(x / ToDouble(span.X));
        return {Wrapped(x, span.X), Wrapped(y + rounds * kElsewhere * ToDouble(span.Y), span.Y)};
    }
    const double rounds = std::floor(y / ToDouble(span.Y));
    return {Wrapped(x + rounds * kElsewhere * ToDouble(span.X), span.X), Wrapped(y, span.Y)};
}

void StormOverlay::DrawDrifts(WeatherBrush& brush, Color light) const {
    constexpr int kDrifts = 9;
    constexpr Vector2 kExtent(330, 26);
    const float span = Main::screenWidth() + 2 * kExtent.X;
    for (int index = 0; index < kDrifts; index++) {
        const Piece& piece = Pieces()[static_cast<std::size_t>(index)];
        // Those lower down are nearer.
        const float nearness = (ToFloat(index) + piece.order) / kDrifts;
        const double x = ToDouble(piece.place.X * span) + _travelX * ToDouble(0.3f + 0.4f * nearness) -
                         ToDouble(Main::screenPosition().X * (0.4f + 0.4f * nearness));
        const Vector2 centre(Wrapped(x, span) - kExtent.X, Main::screenHeight() * (0.42f + 0.5f * nearness));
        const Vector2 extent = kExtent * (0.6f + 0.4f * nearness + 0.3f * piece.order);
        if (const float shown = AboveGround(centre.Y + extent.Y); shown > 0) {
            brush.Drift(centre, extent, light * shown);
        }
    }
}

void StormOverlay::DrawSprites(SpriteBatch& spriteBatch) {
    const Look& look = LookOf(_load);
    const Vector2 span(Main::screenWidth() + 2 * kMargin, Main::screenHeight() + 2 * kMargin);
    const float gale = _load == Load::Snow ? Clamp(Abs(Main::windSpeedCurrent) * 2, 0.5f, 1.0f)
                                           : Min(Abs(Main::windSpeedCurrent) * (_load == Load::Rain ? 1 : 2), 1.0f);
    const float sway = _load == Load::Snow ? 7 * (1 - gale) : 0;
    const float beat = Wrapped(_travelY / 60, MathHelper::TwoPi);
    const float gustAlong = Wrapped(_travelX / 260, MathHelper::TwoPi);
    const Vector2 speed = Speed();
    const float strength = Drive * Opacity;
    const float crowd = (_load == Load::Rain ? 0.8f : (_load == Load::Snow ? 1.8f : 1.2f) + 1.2f * gale) *
                        (0.5f + 0.5f * Main::gfxQuality());
    const int count = Min(ToInt(span.X * span.Y / 1100 * crowd), kMostPieces);
    // The fewer there are, the clearer is each.
    const float clearness = _load == Load::Rain ? 1.8f - 0.8f * strength : 1;
    // By night they still catch a little light.
    Vector3 light = Tint().ToVector3() * 1.25f + Vector3(0.24f, 0.27f, 0.33f);
    light.Z = _load == Load::Sand ? Min(light.Z, light.X) : light.Z;
    if (_load == Load::Snow) {
        // Flakes are paler than any cloud.
        light = Vector3::Lerp(light, Vector3(1.04f, 1.06f, 1.1f), 0.55f);
    }
    WeatherBrush brush(spriteBatch);
    if (_load != Load::Rain && gale > 0) {
        const Vector3 pale = _load == Load::Snow ? Vector3(0.95f, 0.98f, 1) : Vector3(1.05f, 0.85f, 0.55f);
        DrawDrifts(brush, Color(Vector4(Vector3::Min(pale * light, Vector3::One), 1)) *
                              (strength * gale * (_load == Load::Snow ? 0.18f + 0.34f * Gust() : 0.3f)));
    }

    for (int index = 0; index < count; index++) {
        const Piece& piece = Pieces()[static_cast<std::size_t>(index)];
        if (piece.order >= strength) {
            continue;
        }
        const Depth& depth = look.DepthOf(index);
        Vector2 place = PlaceOf(piece, depth, span) - Vector2(kMargin);
        place.X += sway * std::sin(beat + piece.phase);

        // A gale comes in gusts, between which the air is nearly clear.
        const float gust =
            gale > 0 ? std::sin(place.X / 170 - gustAlong + 1.3f * std::sin(place.Y / 120 + gustAlong)) : 1;
        const float density = strength * (1 - 0.45f * gale * (1 - gust));
        const float shown =
            Clamp((density - piece.order) * 5, 0.0f, 1.0f) * depth.strength * clearness * AboveGround(place.Y);
        if (shown <= 0) {
            continue;
        }
        const Vector3 own = look.colors[ToInt(piece.phase) % look.colors.Length()];
        const Color color(Vector4(Vector3::Min(own * light, Vector3::One), 1) * shown);
        const Vector2 way = speed * (depth.pace * look.length * (0.8f + 0.6f * piece.order));
        if (_load == Load::Snow) {
            brush.Dash(place, way, ToInt(depth.width), color);
        } else {
            brush.Streak(place, way, depth.width, color);
        }
    }
}

} // namespace sod
