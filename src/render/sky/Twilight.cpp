#include "render/sky/Twilight.h"

#include "base/utils/AnyOf.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/BackdropStyles.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "render/sky/SkyColor.h"

namespace sod::Main {
namespace {

constexpr int kTicksPerMinute = 3600;

/// From 0 to 1.
float Raininess() {
    return Min(cloudAlpha * 1.5f, 1.0f);
}

constexpr Vector3 kRainyMoonlight{0.95f, 1.08f, 1.15f};
/// Sand and its rocks are orange themselves, and would turn grey in that.
constexpr Vector3 kRainyMoonlightOnSand{0.5f, 0.72f, 1.2f};

/// Blue, but for a pumpkin moon's, and grey through rain.
Vector3 Moonlight() {
    return Vector3::Lerp(pumpkinMoon ? Vector3(1.35f, 0.92f, 1.2f) : Vector3(0.85f, 1.12f, 1.5f), kRainyMoonlight,
                         Raininess());
}

Color Tinted(Color light, Vector3 factors) {
    return {Min(ToInt(light.R * factors.X), 255), Min(ToInt(light.G * factors.Y), 255),
            Min(ToInt(light.B * factors.Z), 255), int{light.A}};
}

Vector3 NightColorOf(int backdropStyle) {
    switch (backdropStyle) {
    case BackdropStyle::Crimson:
        return {1.75f, 2.1f, 2.6f};
    case BackdropStyle::Corruption:
    case BackdropStyle::TaintedDesert:
        return {0.98f, 0.98f, 1.4f};
    case BackdropStyle::Hallow:
        return {1.2f, 1.0f, 1.6f};
    case BackdropStyle::Jungle:
        return {0.78f, 1.3f, 1.2f};
    case BackdropStyle::Desert:
        return {0.95f, 0.98f, 1.6f};
    default:
        return Moonlight();
    }
}

struct Glow {
    Color low;
    Color high;
    float strength = 0;
};

Glow Mixed(const Glow& glow, const Glow& other, float share) {
    return {Color::Lerp(glow.low, other.low, share), Color::Lerp(glow.high, other.high, share)};
}

/// Lands that are violet or red themselves have another colour behind them, or they would be one dark shape.
Glow GlowOfLand() {
    Glow glow{Color(96, 136, 178, 180), Color(52, 80, 132, 110)};
    const auto& lands = bgAlphaFrontLayer();
    glow = Mixed(glow, {Color(128, 168, 92, 180), Color(70, 74, 120, 110)},
                 lands[BackdropStyle::Corruption] + lands[BackdropStyle::TaintedDesert]);
    glow = Mixed(glow, {Color(196, 120, 76, 180), Color(92, 56, 92, 110)}, lands[BackdropStyle::Crimson]);
    return Mixed(glow, {Color(196, 140, 190, 180), Color(92, 84, 160, 110)}, lands[BackdropStyle::Hallow]);
}

/// Each event has a sky of its own.
Glow NightGlow() {
    return eclipse       ? Glow{Color(196, 104, 40, 170), Color(84, 34, 30, 110)}
           : bloodMoon   ? Glow{Color(168, 52, 34, 170), Color(86, 14, 34, 110)}
           : pumpkinMoon ? Glow{Color(176, 100, 64, 170), Color(74, 48, 92, 110)}
           : snowMoon    ? Glow{Color(112, 164, 176, 170), Color(48, 96, 132, 110)}
                         : GlowOfLand();
}

/// It comes half a minute before the sun and stays for two, and goes the same way.
Glow CurrentGlow() {
    const auto ramp = [](double since, double length) { return Clamp(ToFloat(since / length), 0.0f, 1.0f); };
    constexpr double kBefore = kTicksPerMinute / 2;
    constexpr double kAfter = 2 * kTicksPerMinute;
    const float dawn = dayTime ? 1 - ramp(time, kAfter) : ramp(time - (nightLength - kBefore), kBefore);
    const float dusk = dayTime ? ramp(time - (dayLength - kAfter), kAfter) : 1 - ramp(time, kBefore);
    if (dawn >= dusk) {
        return {Color(255, 186, 128), Color(226, 104, 138), dawn};
    }
    return {Color(255, 200, 96), Color(236, 108, 92), dusk};
}

void DrawGlow(int horizon, const Glow& glow, int lowBand, int highBand) {
    constexpr Rectangle kOnePixel{0, 0, 1, 1};
    // A capture of the view shows whole tiles, and so a little of what lies beside the screen.
    constexpr int kBeside = kTileSize;
    const Color low = glow.low * (0.85f * glow.strength);
    const Color high = glow.high * (0.5f * glow.strength);
    Texture2D* plain = TextureAssets::MagicPixel.Value();
    const auto band = [&](int top, int height, Color above, Color below) {
        spriteBatch->Draw(plain, Rectangle(-kBeside, top, screenWidth() + 2 * kBeside, height), kOnePixel,
                          VertexColors(above, above, below, below), 0, Vector2::Zero);
    };
    band(horizon - lowBand - highBand, highBand, Color::Transparent, high);
    band(horizon - lowBand, lowBand, high, low);
    band(horizon, Max(screenHeight() + kBeside - horizon, 0), low, low);
}

} // namespace

float Darkness() {
    const double fromSunset = dayTime ? -Min(time, dayLength - time) : Min(time, nightLength - time);
    return Max(Clamp(ToFloat(0.5 + fromSunset / kTicksPerMinute), 0.0f, 1.0f), Min(eclipseLight, 1.0f));
}

float NightShare() {
    return bloodMoon || eclipse ? 0 : Darkness();
}

Color SnowLight() {
    const Vector3 pallor = Vector3::Lerp({0.08f, 0.11f, 0.16f}, {0.07f, 0.09f, 0.14f}, NightShare());
    return Color(Vector4(BackdropLight().ToVector3() * (Vector3::One - pallor) + pallor * atmo, 1));
}

Color SandLight() {
    // At dusk it glows, and by moonlight it is more violet than brown.
    const Vector3 sky = ColorOfTheSkies.ToVector3();
    const Vector3 warmth = Vector3::Lerp(Vector3(0.34f, 0.2f, 0.1f) * (1 - sky.X), {0.17f, 0.13f, 0.36f}, NightShare());
    return Color(Vector4(Vector3::Min(sky + warmth * atmo, Vector3::One), 1));
}

Color MoonlitSky() {
    return Tinted(BackdropLight(), Vector3::Lerp(Vector3::One, Moonlight(), NightShare()));
}

Color AtDistance(Color hill, float nearness) {
    // Mist lies before the mountains, but under heavy clouds it is as dark as the sky.
    const Vector3 farthest = Vector3::Lerp({1.5f, 1.4f, 1.4f}, {0.85f, 0.95f, 1.15f}, Raininess());
    const Vector3 mist = Vector3::Lerp(farthest, {0.85f, 0.85f, 0.9f}, Min(nearness * 4, 1));
    const Vector3 night = Vector3::Lerp({1.75f, 1.8f, 1.7f}, {0.62f, 0.7f, 0.84f}, nearness) * mist;
    // By day rain washes out what is far, and leaves the nearest hills dark and full of colour.
    const Vector3 rainy = Vector3::Lerp({1.12f, 1.12f, 1.1f}, {0.66f, 0.74f, 0.8f}, nearness);
    return Tinted(hill, Vector3::Lerp(Vector3::Lerp(Vector3::One, rainy, Raininess()), night, Darkness()));
}

Color MoonlitRidge(Color hill) {
    return {hill * (0.8f * NightShare() * (1 - 0.7f * Raininess())), 0};
}

Color MoonlitLand(int backdropStyle) {
    const bool isSand = backdropStyle == BackdropStyle::Desert;
    const Vector3 night = Vector3::Lerp(NightColorOf(backdropStyle), isSand ? kRainyMoonlightOnSand : kRainyMoonlight,
                                        (isSand ? 1 : 0.7f) * Raininess());
    Color light = BackdropLight();
    if (IsAnyOf(backdropStyle, {BackdropStyle::Crimson, BackdropStyle::Corruption, BackdropStyle::Hallow,
                                BackdropStyle::Desert, BackdropStyle::Jungle})) {
        // Hills that are red or purple themselves would turn garish at sunset, and deep green ones muddy.
        const int grey = (light.R + light.G + light.B) / 3;
        light = Color::Lerp(light, Color(grey, grey, grey), 0.6f);
    }
    // A low sun warms sand, and clouds take its colour away.
    const Vector3 day = isSand ? Vector3::Lerp(Vector3::Lerp({1.25f, 1.04f, 0.85f}, Vector3::One, light.R / 255.0f),
                                               {0.8f, 0.87f, 0.99f}, Raininess())
                               : Vector3::One;
    return Tinted(light, Vector3::Lerp(day, night, NightShare()));
}

void DrawAirBelow() {
    const float strength = 1 - atmo;
    if (strength <= 0 || gameMenu()) {
        return;
    }
    const Color low = Color::Lerp(Color(92, 156, 220), Color(24, 44, 68), Darkness());
    DrawGlow(screenHeight(), {low, Color::Lerp(low, Color(14, 26, 60), 0.7f), 0.9f * strength}, screenHeight() / 3,
             screenHeight() / 2);
}

void DrawTwilight(int horizon) {
    if (atmo <= 0 || gameMenu()) {
        return;
    }
    const float clearness = atmo * (1 - Raininess());
    // Hills and figures stand out against it.
    if (const float night = Darkness(); night > 0) {
        Glow glow = NightGlow();
        glow.strength = night * (0.5f * atmo + 0.5f * clearness);
        DrawGlow(horizon, glow, 230, 420);
    }
    if (eclipse || bloodMoon) {
        return;
    }
    // Under the clouds of a storm the sky is still light.
    if (const float storm = (1 - Darkness()) * Raininess() * atmo; storm > 0) {
        const Vector3 light = BackdropLight().ToVector3();
        DrawGlow(horizon,
                 {Color(light * Vector3(1.5f, 1.42f, 1.2f)), Color(light * Vector3(1.1f, 1.12f, 1.12f)), storm}, 150,
                 260);
    }
    Glow glow = CurrentGlow();
    if (glow.strength > 0) {
        glow.strength *= clearness;
        DrawGlow(horizon, glow, 120, 240);
    }
}

} // namespace sod::Main
