#include "render/particles/DrawParticles.h"

#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "framework/graphics/Effect.h"
#include "game/dyes/SpriteShaderData.h"
#include "game/entities/DustPool.h"
#include "game/entities/GorePool.h"
#include "game/particles/DustRules.h"
#include "game/particles/GoreKinds.h"
#include "game/particles/Rain.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/Lighting.h"
#include "render/effects/WeatherBrush.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DrawTimings.h"
#include "render/sky/SkyColor.h"
#include "render/sky/Twilight.h"

namespace sod::Main {
namespace {

/// The larger a drop, the nearer it is: longer, and blurred by its speed. The smallest are fine and faint.
void DrawDrop(const Rain& drop, Color color) {
    const float nearness = Clamp((drop.scale - 0.8f) / 0.4f, 0.0f, 1.0f);
    const bool isNearest = nearness > 0.9f;
    const float width = nearness < 0.45f ? 0.5f : isNearest ? 1.5f : 1;
    const float strength = (isNearest ? 0.5f : 0.45f + 0.5f * nearness) * (0.85f + 0.25f * Min(cloudAlpha, 1.0f));
    spriteBatch->Draw(TextureAssets::Rain.Value(), drop.position - screenPosition(), Rectangle(4 * drop.type, 0, 2, 40),
                      color * strength, drop.rotation, Vector2::Zero, Vector2(width, 0.7f + 0.7f * nearness));
}

/// A small crown that stands on the ground, or a ring that widens on water.
void DrawSplash(const Rain::Splash& splash, Color color) {
    constexpr Rectangle kOnePixel{0, 0, 1, 1};
    constexpr int kArtPixel = 2;
    const auto fill = [&](int x, int y, int width, float strength) {
        const Vector2 corner = splash.position - screenPosition() + Vector2(x * kArtPixel, y * kArtPixel);
        spriteBatch->Draw(TextureAssets::MagicPixel.Value(), corner, kOnePixel, color * strength, 0, Vector2::Zero,
                          Vector2(width * kArtPixel, kArtPixel));
    };
    const int age = Rain::Splash::kTicks - splash.ticksLeft;
    const float fading = ToFloat(splash.ticksLeft) / Rain::Splash::kTicks;
    const int step = age / 3;
    if (splash.onLiquid) {
        // A drop leaps up out of its ring, which parts and fades.
        constexpr Array<int, 4> kLeap{0, 1, 2, 1};
        fill(0, -kLeap[Min(step, 3)], 1, 0.9f);
        if (step == 1) {
            fill(0, 0, 1, 0.6f);
        }
        fill(-1 - step, 1, 1, 0.8f * fading);
        fill(1 + step, 1, 1, 0.8f * fading);
        return;
    }
    // Its foot follows the ground, and its points part as they rise.
    const int reach = step == 0 ? 0 : 1;
    for (int x = -reach; x <= reach; x++) {
        fill(x, x * splash.slope, 1, 0.9f * fading);
    }
    for (const int side : {-1, 1}) {
        if (step == 1 || step == 2) {
            fill(side * step, side * step * splash.slope - 1, 1, 0.8f * fading);
        }
        if (step == 2) {
            fill(side * step, side * step * splash.slope - 2, 1, 0.5f * fading);
        }
    }
}

Color Brighter(Color one, Color other) {
    return {Max(int{one.R}, int{other.R}), Max(int{one.G}, int{other.G}), Max(int{one.B}, int{other.B}), int{one.A}};
}

/// Drops catch more light than what is behind them, or they would be lost before a grey sky. They stay cool in a warm
/// one.
Color Glistening(Color light) {
    const auto brighter = [](int channel, int percent) { return Min((channel + 42) * percent / 100, 255); };
    const int blue = Max(int{light.B}, (light.R + light.G) / 2);
    return {brighter(light.R, 130), brighter(light.G, 150), brighter(blue, 170), int{light.A}};
}

int BrightnessOf(Color color) {
    return Max(Max(int{color.R}, int{color.G}), int{color.B});
}

/// How far a place lies open to the sky, from 0 to 1, by the daylight that gets there.
float OpennessIn(Color light) {
    Rectangle region;
    const LightMap* map = Lighting::GetLightMap(region);
    return map == nullptr ? 0 : Min(ToFloat(BrightnessOf(light)) / Max(BrightnessOf(map->Daylight), 1), 1.0f);
}

/// In the depth of a shaft or a cave's mouth it falls unseen.
Color RainLight(Vector2 position) {
    const Color light = Lighting::GetColor(position.ToTileCoordinates());
    const float openness = OpennessIn(light);
    return Glistening(Brighter(light, BackdropLight() * openness)) * (openness * (1 - shimmerAlpha));
}

bool IsShown(const Gore& piece) {
    return piece.active && piece.type > 0 && (piece.PlayerOnly == -1 || piece.PlayerOnly == myPlayer());
}

/// What is left of a creature, or of a thing.
bool IsRemains(const Gore& piece) {
    using namespace GoreKinds;
    return piece.sticky && KindOf(piece.type) == Kind::Plain && !IsDrip(piece.type) && !IsBubble(piece.type);
}

/// A drip is behind the tiles except while it falls.
bool IsBehindTiles(const Gore& piece) {
    using namespace GoreKinds;
    return IsDrip(piece.type) && (piece.frame() < DripRow::Falling || piece.frame() >= DripRow::Splashing);
}

/// Remains soon darken and thin out, long before they go for good, so that nobody takes them for a foe.
Color FadeRemains(const Gore& piece, Color color) {
    constexpr float kFaintest = 0.25f;
    constexpr float kDarkest = 0.5f;
    if (!IsRemains(piece)) {
        return color;
    }
    const float timeLeft = ToFloat(piece.timeLeft) / Max(Gore::goreTime, 1);
    const float freshness = Clamp(4 * (timeLeft - 0.75f), 0.0f, 1.0f);
    const Color shaded = Color::Lerp(Color::Black, color, MathHelper::Lerp(kDarkest, 1, freshness));
    return Color(shaded, color.A) * MathHelper::Lerp(kFaintest, 1, freshness);
}

void DrawPiece(const Gore& piece) {
    LoadGore(piece.type);
    Texture2D& texture = Deref(TextureAssets::Gore[piece.type].Value());
    const bool framed = piece.Frame.ColumnCount > 1 || piece.Frame.RowCount > 1;
    const Rectangle source = framed ? piece.Frame.GetSourceRectangle(texture) : Utils::Frame(texture);
    const Vector2 origin(source.Width / 2, source.Height / 2);
    const int drop = (framed ? -2 : 0) + (piece.type == GoreID::MaggotZombieMaggotPieces ? 4 : 0);
    const Color light = Lighting::GetColor((piece.position + source.Size() * 0.5f).ToTileCoordinates());
    spriteBatch->Draw(texture, piece.position - screenPosition() + origin + Vector2(0, drop), source,
                      FadeRemains(piece, piece.GetAlpha(light)), piece.rotation, origin, piece.scale);
}

void DrawGoreBehind() {
    for (int i = 0; i < maxGore; i++) {
        if (IsShown(gore[i]) && IsBehindTiles(gore[i])) {
            DrawPiece(gore[i]);
        }
    }
}

bool IsBlack(Color color) {
    return color.R == 0 && color.G == 0 && color.B == 0;
}

bool IsSelfLit(int type) {
    return type == DustID::Torch || type == DustID::BlueMagic ||
           IsBetween(type, DustID::BlueTorch, DustID::YellowTorch);
}

bool LeavesStreak(const Dust& spark) {
    const bool always =
        IsBetween(spark.type, DustID::RedRocket, DustID::WhiteRocket) || spark.type == DustID::FireworksRGB;
    const bool whenGrown = DustRules::FliesFar(spark.type) || spark.type == DustID::PortalBoltTrail ||
                           spark.type == DustID::WitherLightning;
    return always || (whenGrown && spark.fadeIn == 0);
}

/// Reads once what all the dust of a frame shares.
class DustPainter {
public:
    bool IsOnScreen(const Dust& speck) const {
        const Vector2 margin = DustRules::FliesFar(speck.type) ? Vector2(1002, 1052) : Vector2(502, 52);
        const Vector2 offset = speck.position + Vector2(2) - _screen - _halfScreen;
        return Abs(offset.X) < _halfScreen.X + margin.X && Abs(offset.Y) < _halfScreen.Y + margin.Y;
    }

    /// False when the dust came out black, and so need not live on.
    bool Draw(const Dust& speck) {
        if (speck.shader != _shader) {
            _shader = speck.shader;
            _batch.OverloadedEffectPass = _shader ? _shader->GetDustEffect() : nullptr;
        }
        const Color light = IsSelfLit(speck.type)        ? Color::White
                            : speck.type == DustID::Snow ? LightOnSnow(speck.position)
                                                         : LightAt(speck.position);
        Color color = speck.GetAlpha(light);
        if (speck.type == DustID::Snow) {
            color.A = static_cast<std::uint8_t>(Min(int{color.A}, BrightnessOf(color)));
        }
        const bool isBlack = IsBlack(color) && (speck.color == Color{} || IsBlack(speck.GetColor(color)));
        DrawIn(speck, color);
        return !isBlack;
    }

private:
    /// The speed from which flakes are drawn out by the wind.
    static constexpr float kSnowstorm = 5;

    void DrawIn(const Dust& speck, Color color) {
        if (LeavesStreak(speck)) {
            DrawStreak(speck, color);
        }

        const Color tint = speck.color == Color{} ? Color{} : speck.GetColor(color);
        const float scale = speck.type == DustID::YellowSpark ? 1 : speck.GetVisualScale();
        if (speck.type == DustID::Sandstorm) {
            // A storm does not blow through the ground.
            if (const Point cell = (speck.position + Vector2(4)).ToTileCoordinates();
                WorldGen::InWorld(cell.X, cell.Y) && WorldGen::SolidTile(cell)) {
                return;
            }
            DrawDriven(speck, tint == Color{} ? color : tint, scale);
            return;
        }
        if (speck.type == DustID::Snow && tint == Color{}) {
            DrawFlake(speck, color);
            return;
        }
        DrawSprite(speck, speck.position, color, 4, scale);
        if (tint != Color{}) {
            DrawSprite(speck, speck.position, tint, 4, scale);
        }
    }

    Color LightAt(Vector2 position) const {
        const Point cell = (position + Vector2(4)).ToTileCoordinates();
        if (_light == nullptr || !_region.Contains(cell)) {
            return Color::Black;
        }
        const Vector3 light = (*_light)(cell.X - _region.X, cell.Y - _region.Y) * (Lighting::GlobalBrightness * 255);
        return {Min(ToInt(light.X), 255), Min(ToInt(light.Y), 255), Min(ToInt(light.Z), 255)};
    }

    /// Flakes stay nearly white in the light of a torch, and fade where it ends instead of growing dark. Under the dark
    /// clouds of a snowstorm they are still as pale as the storm behind them.
    Color LightOnSnow(Vector2 position) const {
        const Color tinted = LightAt(position);
        const int white = BrightnessOf(tinted);
        // Blue where the torch's light ends.
        const Color pure =
            Color::Lerp(Color(white * 3 / 4, white * 7 / 8, white), Color(white, white, white), white / 255.0f);
        const Color light = Color::Lerp(tinted, pure, 0.85f);
        if (cloudAlpha <= 0 || ToDouble(position.Y) > worldSurface * kTileSize) {
            return light;
        }
        constexpr Vector3 kStarlit{0.34f, 0.42f, 0.55f};
        const Vector3 pale =
            (SnowLight().ToVector3() * 0.9f + kStarlit * atmo) * (Min(cloudAlpha * 2, 1.0f) * OpennessIn(tinted));
        return Brighter(light, Color(Vector3::Min(pale, Vector3::One)));
    }

    void DrawSprite(const Dust& speck, Vector2 position, Color color, float origin, float scale) {
        // Dust is looked after far beyond the edges, where none of it is seen.
        const Vector2 place = position - _screen;
        const Vector2 overhang(16 + 16 * scale);
        if (!place.Between(-overhang, _halfScreen * 2 + overhang)) {
            return;
        }
        _batch.Draw(_sheet, place, speck.frame, color, speck.GetVisualRotation(), Vector2(origin), scale);
    }

    /// Most flakes are far: tiny and dim. A few are near: small crystals. A gale draws them out into dashes.
    void DrawFlake(const Dust& flake, Color color) {
        constexpr Array<int, 10> kNearness{0, 1, 0, 0, 0, 0, 1, 0, 2, 0};
        constexpr Array<float, 3> kStrengths{0.6f, 0.85f, 0.9f};
        const int nearness = flake.scale < 0.5f ? 0 : kNearness[flake.dustIndex % kNearness.Length()];
        const Vector2 place = flake.position - _screen;
        const Color shown = color * (kStrengths[nearness] * Min(flake.scale, 1.0f));
        if (flake.velocity.Length() > kSnowstorm && nearness < 2) {
            _brush.Dash(place, flake.velocity * (0.8f + 0.3f * nearness), 1, shown);
        } else {
            _brush.Flake(place, 1 + nearness, shown, flake.dustIndex / kNearness.Length());
        }
    }

    /// A gale draws sand out into fine streaks, the smallest the finest.
    void DrawDriven(const Dust& speck, Color color, float scale) {
        constexpr float kGale = 3;
        const float speed = speck.velocity.Length();
        if (speed < kGale) {
            DrawSprite(speck, speck.position, color, 4, scale);
            return;
        }
        const float length = Min(speed / kGale, 4.0f);
        constexpr Array<Vector3, 3> kShades{Vector3(1.15f, 1.2f, 2.6f), {0.85f, 0.8f, 1.1f}, {0.5f, 0.45f, 0.7f}};
        const int nearness = speck.frame.Y / 10 % kShades.Length();
        Vector3 shade = Vector3::Min(color.ToVector3() * kShades[nearness], Vector3::One);
        // In any light and over any ground, what flies is sand: never bluer than ochre, nor white.
        const float light = Max(shade.X, Max(shade.Y, shade.Z)) * 0.9f;
        shade = {Clamp(shade.X, 0.85f * light, light), Clamp(shade.Y, 0.6f * light, 0.82f * light),
                 Clamp(shade.Z, 0.3f * light, 0.58f * light)};
        _brush.Streak(speck.position - _screen, speck.velocity * (0.25f * length + 0.4f * nearness), 1.0f + nearness,
                      Color(Color(shade), int{color.A}) * (0.9f - 0.2f * nearness));
    }

    void DrawStreak(const Dust& spark, Color color) {
        const bool isPortal = spark.type == DustID::PortalBoltTrail;
        const float copies = Min((Abs(spark.velocity.X) + Abs(spark.velocity.Y)) * (isPortal ? 10 : 3), 10);
        for (int copy = 0; copy < copies; copy++) {
            const Vector2 position = spark.position - spark.velocity * ToFloat(copy);
            const float scale = (1 - copy / 10.0f) * spark.scale;
            if (isPortal) {
                DrawSprite(spark, position, color * 0.3f, 5, scale);
                DrawSprite(spark, position, spark.GetColor(color * 0.3f), 5, scale);
            } else {
                DrawSprite(spark, position, color, 4, scale);
            }
        }
    }

    SpriteBatch& _batch = *spriteBatch;
    WeatherBrush _brush{_batch};
    Texture2D* _sheet = TextureAssets::Dust.Value();
    Vector2 _screen = screenPosition();
    Vector2 _halfScreen{screenWidth() / 2, screenHeight() / 2};
    Rectangle _region;
    const LightMap* _light = Lighting::GetLightMap(_region);
    ArmorShaderData* _shader = nullptr;
};

} // namespace

void DrawRain() {
    for (const Rain& drop : rain()) {
        if (drop.active) {
            DrawDrop(drop, RainLight(drop.position + Vector2(4)) * 0.85f);
        }
    }
    for (const Rain::Splash& splash : Rain::Splashes()) {
        if (splash.ticksLeft > 0) {
            DrawSplash(splash, RainLight(splash.position) * 0.75f);
        }
    }
    TimeLogger::DetailedDrawTime(DrawTiming::Rain);
}

void DrawRainInMenu() {
    for (const Rain& drop : rain()) {
        if (drop.active) {
            DrawDrop(drop, Glistening(BackdropLight()) * 0.85f);
        }
    }
}

void DrawGore() {
    drawBackGore = false;
    for (int i = 0; i < maxGore; i++) {
        if (!IsShown(gore[i])) {
            continue;
        }
        if (IsBehindTiles(gore[i])) {
            drawBackGore = true;
        } else {
            DrawPiece(gore[i]);
        }
    }
    TimeLogger::DetailedDrawTime(DrawTiming::Gore);
}

void DrawBackGore() {
    if (std::exchange(drawBackGore, false)) {
        DrawIgnoringErrors(DrawGoreBehind);
    }
}

void DrawDust() {
    BeginWorldBatch();
    DustPainter painter;
    int budget = maxDustToDraw;
    for (int i = 0; i < maxDust && budget > 0; i++) {
        if (Dust& speck = dust[i]; speck.active) {
            budget--;
            if (painter.IsOnScreen(speck) && !painter.Draw(speck)) {
                Dust::SetNotActive(speck);
            }
        }
    }
    spriteBatch->End();

    spriteBatch->OverloadedEffectPass = nullptr;
    Deref(pixelShader()).CurrentTechnique.Passes[0]->Apply();
    TimeLogger::DetailedDrawTime(DrawTiming::Dust);
}

} // namespace sod::Main
