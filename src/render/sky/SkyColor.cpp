/*
 * Works out the colour of the sky from the time, weather, biomes and events, and from it the light
 * on the land and on the backdrop. SetBackColor starts from white, lays down the hour's colour and
 * lets later steps change what earlier ones left, so their order decides the result. It ends by
 * storing `ColorOfTheSkies` and `backdropLight`. The tile colour is derived from the first of
 * these, and then both are faded by height in place, which is why the tiles take no part in that
 * fade.
 */
#include "render/sky/SkyColor.h"

#include "base/core/SharedValue.h"
#include "game/player/simulation/HungerwildSeed.h"
#include "game/state/BackdropLight.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"
#include "render/scene/SceneState.h"
#include "render/sky/SkyManager.h"

namespace sod::Main {
namespace {

/// No biome darkens a channel below this.
constexpr int kBiomeFloor = 15;

Color Truncated(Vector3 channels) {
    return {ToInt(channels.X), ToInt(channels.Y), ToInt(channels.Z)};
}

Color Ramp(float along, Vector3 span, Vector3 base) {
    return Truncated(span * along + base);
}

Color Scaled(Color color, Vector3 factors) {
    return Truncated(Vector3(color.R, color.G, color.B) * factors);
}

Color AtLeast(Color color, int red, int green, int blue) {
    return {Max(int{color.R}, red), Max(int{color.G}, green), Max(int{color.B}, blue)};
}

// From 13500 to 37800 nothing is written, so both colours must come in white.
void ColourDay(Color& sky, Color& sun) {
    constexpr double kEveningRate = 6.666666666666667;
    if (time < 13500) {
        const float morning = ToFloat(time / 13500);
        sun = Ramp(morning, {200, 180, 250}, {55, 75, 5});
        sky = Ramp(morning, {230, 220, 220}, {25, 35, 35});
    } else if (time > 45900) {
        const float dusk = ToFloat(1 - (time / dayLength - 0.85) * kEveningRate);
        sun = Ramp(dusk, {120, 100, 120}, {55, 25, 55});
        sky = Ramp(dusk, {200, 85, 135}, {35, 35, 35});
    } else if (time > 37800) {
        // Each evening ramp takes 15% of the day, hence the rate of 1 / 0.15. This one ends at a
        // sky of (235, 120, 170), exactly where dusk begins.
        const float evening = ToFloat(1 - (time / dayLength - 0.7) * kEveningRate);
        sun = Ramp(evening, {80, 130, 100}, {175, 125, 155});
        sky = Ramp(evening, {20, 135, 85}, {235, 120, 170});
    }
}

void ColourNight(bool bloodMoonActive, Color& sky, Color& moon) {
    const bool beforeMidnight = time < nightLength / 2;
    const float twilight = ToFloat(beforeMidnight ? 1 - time / (nightLength / 2) : (time / nightLength - 0.5) * 2);
    if (bloodMoonActive) {
        moon = Ramp(twilight, {10, 170, 200}, {205, 55, 55});
        sky = Ramp(twilight, {-40, 20, 20}, {75, 15, 15});
    } else {
        // Night starts from (35, 35, 35), where ColourDay ended, and arrives at (25, 35, 35),
        // where the morning begins, so red has two spans.
        sky = Ramp(twilight, {beforeMidnight ? 30 : 20, 30, 30}, {5, 5, 5});
    }
    if (ReadShared(hungerwildWorld)) {
        HungerwildSeed::ModifyNightColor(sky, moon);
    }
}

/// Takes `loss` from each channel, in proportion to the matching channel of `measure`.
Color Drained(Color color, float influence, Vector3 loss, Color measure) {
    // `measure` counts from 0 to 1 here: a white channel with a loss of 90 at influence 0.5 loses
    // 45 and becomes 210. A channel already under the floor is raised to it.
    const Vector3 taken = loss * influence * measure.ToVector3();
    return {Max(color.R - ToInt(taken.X), kBiomeFloor), Max(color.G - ToInt(taken.Y), kBiomeFloor),
            Max(color.B - ToInt(taken.Z), kBiomeFloor)};
}

void TintByBiome(float influence, Color& sky, Vector3 skyLoss, Color skyMeasure, Color& sun, Vector3 sunLoss) {
    if (influence <= 0) {
        return;
    }
    influence = Min(influence, 1);
    const Color tinted = Drained(sky, influence, skyLoss, skyMeasure);
    int red = tinted.R;
    int green = tinted.G;
    int blue = tinted.B;
    HungerwildSeed::FixBiomeDarkness(sky, red, green, blue);
    sky = Color(red, green, blue);
    sun = Drained(sun, influence, sunLoss, sun);
}

// Each biome works on what the one before left, so the order matters. Mushrooms alone also tint
// the moon.
void TintByBiomes(const InfoToSetBackColor& info, Color& sky, Color& sun, Color& moon) {
    TintByBiome(info.CorruptionBiomeInfluence, sky, {90, 140, 70}, sky, sun, {100, 100, 0});
    TintByBiome(info.CrimsonBiomeInfluence, sky, {40, 110, 140}, Color(sky.G, sky.G, sky.B), sun, {0, 90, 110});
    TintByBiome(info.JungleBiomeInfluence, sky, {40, 0, 70}, sky, sun, {30, 0, 10});
    if (const float mushrooms = info.MushroomBiomeInfluence; mushrooms > 0) {
        sky = Drained(sky, mushrooms, {250, 250, 250}, sky);
        sun = Drained(sun, mushrooms, {30, 10, 10}, sun);
        moon = Drained(moon, mushrooms, {170, 140, 190}, Color(moon.G, moon.R, moon.B));
    }
}

int Moonlight() {
    constexpr Array<int, 8> kByPhase{19, 17, 15, 13, 11, 13, 15, 17};
    // A phase outside the table gives 15 instead of reading past its end.
    std::uint8_t light = ToByte(moonPhase >= 0 && moonPhase < kByPhase.Length() ? kByPhase[moonPhase] : 15);
    if (ReadShared(hungerwildWorld)) {
        HungerwildSeed::ModifyMinimumLightColorAtNight(light);
    }
    return light;
}

void ApplyEclipse(Color& sky, Color& sun) {
    // Rises over the first 1242 of the day's time and, once the eclipse is over, sinks by 0.01 a
    // call, so 100 calls clear it and calling twice a frame would double the speed.
    eclipseLight = eclipse && dayTime ? Min(ToFloat(time) / 1242, 1) : Max(eclipseLight - 0.01f, 0);
    if (eclipseLight <= 0) {
        return;
    }
    sky = Scaled(sky, Vector3::One - Vector3(0.925f, 0.96f, 1.0f) * eclipseLight);
    sky = Lighting::NotRetro() ? AtLeast(sky, 20, 10, 0) : AtLeast(sky, 20, 14, 6);
    sun = Color(255, 127, 67);
}

/// What the heaviest rain leaves of the light of a clear sky, and what clouds glow with by night.
constexpr Vector3 kRainyLight{0.54f, 0.6f, 0.7f};
constexpr Vector3 kRainyNight{26, 31, 40};

Color LightBackdrop(Color clearSky, Color sky, float clouds, const InfoToSetBackColor& info) {
    if (clouds <= 0 || ReadShared(remixWorld) || info.isInGameMenuOrIsServer) {
        return sky;
    }
    // Starts from the sky before rain and graveyard darkened it: without a graveyard, white under
    // the heaviest clouds becomes (137, 153, 178).
    Color light = Scaled(clearSky, Vector3::Lerp(Vector3::One, kRainyLight, clouds) *
                                       (1 - 0.6f * Clamp(info.GraveyardInfluence, 0.0f, 1.0f)));
    // Needed only as arguments for TintByBiomes; what it puts in them is dropped.
    Color sun;
    Color moon;
    TintByBiomes(info, light, sun, moon);
    const int grey = (light.R + light.G + light.B) / 3;
    light = Color::Lerp(light, Color(grey, grey, grey), 0.3f * clouds);
    const Color night = Truncated(kRainyNight * clouds);
    light = AtLeast(light, Max(int{sky.R}, int{night.R}), Max(int{sky.G}, int{night.G}), Max(int{sky.B}, int{night.B}));
    return Color::Lerp(light, sky, Clamp(eclipseLight, 0.0f, 1.0f));
}

} // namespace

Color BackdropLight() {
    return backdropLight;
}

void SetBackColor(const InfoToSetBackColor& info, Color& sunColor, Color& moonColor) {
    Color sky = Color::White;
    sunColor = Color::White;
    moonColor = Color::White;
    if (dayTime) {
        ColourDay(sky, sunColor);
    } else {
        ColourNight(info.BloodMoonActive, sky, moonColor);
    }

    const float clouds = cloudAlpha;
    const Color clearSky = sky;
    if (clouds > 0 && !ReadShared(remixWorld)) {
        sky = Scaled(sky, Vector3(1 + clouds * -0.9f * atmo));
    }
    if (info.GraveyardInfluence > 0 && !ReadShared(remixWorld)) {
        sky = Scaled(sky, Vector3(1 - 0.6f * info.GraveyardInfluence));
    }
    if (info.isInGameMenuOrIsServer && !dayTime) {
        sky = Color(35, 35, 35);
    }
    TintByBiomes(info, sky, sunColor, moonColor);

    // The floor comes after the biomes, which can go down to 15, and before the eclipse, which may
    // go darker.
    const int floor = Max(Moonlight(), info.BloodMoonActive ? 25 : 0);
    sky = AtLeast(sky, floor, floor, floor);
    ApplyEclipse(sky, sunColor);

    if ((!gameMenu() && remixWorld) || ReadShared(WorldGen::remixWorldGen)) {
        sky = Color(1, 1, 1);
    }
    // Taken before the lightning; AtLeast at the end brings the flash into the backdrop.
    const Color backdrop = LightBackdrop(clearSky, sky, clouds * atmo, info);
    if (lightning > 0) {
        sky = Truncated(Vector3::Lerp(sky.ToVector3(), Vector3::One, lightning) * 255);
    }
    // Outside a blood moon the tints gathered for the moon are thrown away.
    if (!info.BloodMoonActive) {
        moonColor = Color::White;
    }
    ColorOfTheSkies = sky;
    backdropLight = AtLeast(backdrop, sky.R, sky.G, sky.B);
}

void ApplyColorOfTheSkiesToTiles() {
    const Color sky = ColorOfTheSkies;
    const int sum = sky.R + sky.G + sky.B;
    // Moves each channel 30% of the way to grey: (200, 100, 100) becomes (180, 110, 110), and a
    // grey stays as it is.
    const Color daylight((sum + 7 * sky.R) / 10, (sum + 7 * sky.G) / 10, (sum + 7 * sky.B) / 10);
    tileColor = SkyManager::Instance != nullptr ? SkyManager::Instance->ProcessTileColor(daylight) : daylight;
}

void UpdateAtmosphereTransparencyToSkyColor() {
    const float worldScale = maxTilesX / 4200.0f;
    // In tiles from the top: 75 for a world 4200 wide and 105 for one of 8400.
    const float edgeOfSpace = 10 * worldScale * worldScale + 65;
    const float row = (screenPosition().Y + screenHeight() / 2) * 0.0625f;
    atmo = gameMenu() ? 1 : Clamp(ToFloat(ToDouble(row - edgeOfSpace) / (worldSurface / 5)), 0.0f, 1.0f);

    // Scales in place, so a second call without a new SetBackColor would fade twice. Alpha is kept
    // until the light vanishes.
    for (Color* light : {&ColorOfTheSkies, &backdropLight}) {
        *light = atmo <= 0.01f ? Color::Transparent : Color(*light * atmo, int{light->A});
    }
}

bool IsSurfaceInView() {
    return ToDouble(screenPosition().Y) < worldSurface * kTileSize + 16;
}

} // namespace sod::Main
