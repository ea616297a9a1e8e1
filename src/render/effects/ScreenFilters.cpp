/*
 * Derives filter parameters from the wind, the depth of the view, the time and the boss's
 * position. Update computes directions, colours and strengths; the storm and boss shaders also
 * override Apply to set the target position just before the base class applies the shader. Both
 * storms scroll through Blow. The scroll offset, the blizzard's smoothed wind and the boss's slot
 * carry over from one call to the next, while the other values are computed afresh.
 */
#include "render/effects/ScreenFilters.h"

#include "base/utils/Interpolation.h"
#include "content/ids/NPCID.h"
#include "framework/runner/GameTime.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/sky/StarGame.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/time/DayClock.h"

namespace sod {
namespace {

/// From 0 while the middle of the view is above one tile row to 1 below another.
float DepthBetween(double top, double bottom) {
    // Half the screen height leads from the top edge to the middle, and the division turns pixels
    // into tile rows. Between rows 100 and 130, row 115 gives 0.5.
    return ToFloat(Utils::SmoothStep(top, bottom, (Main::screenPosition().Y + Main::screenHeight() / 2) / kTileSize));
}

bool IsMoonLord(int slot) {
    // A slot of -1 means none found yet and must be ruled out before the array is read. Active and
    // type are both checked because the remembered slot may have been vacated or taken by another
    // NPC.
    return slot >= 0 && Main::npc[slot].active && Main::npc[slot].type == NPCID::MoonLordCore;
}

} // namespace

void StormShaderData::Blow(Vector2 direction, const GameTime& gameTime) {
    // The picture stands still while the game is paused or out of focus, though the direction is
    // still passed on.
    if (!Main::gamePaused && Main::hasFocus) {
        _texturePosition += direction * ToFloat(gameTime.ElapsedGameTime.TotalSeconds());
    }
    // Keeps the offset small, so that float precision does not suffer in a long storm. The sign
    // stays: 10.3 becomes 0.3 and -10.3 becomes -0.3.
    _texturePosition = {std::fmod(_texturePosition.X, 10.0f), std::fmod(_texturePosition.Y, 10.0f)};
    UseDirection(direction);
}

void StormShaderData::Apply() {
    UseTargetPosition(_texturePosition);
    ScreenShaderData::Apply();
}

void BlizzardShaderData::Update(const GameTime& gameTime) {
    // Even still air drives the snow a little.
    const float wind = Max(Abs(Main::windSpeedCurrent), 0.1f) * (Main::windSpeedCurrent < 0 ? -1 : 1);
    // Follows the wind with a lag, 5 percent of the way per update: from 0.1 towards a wind of 0.5
    // it goes to 0.025 + 0.095 = 0.12.
    windSpeed = 0.05f * wind + 0.95f * windSpeed;
    // The constant -2 keeps the vector from being zero, which could not be normalised. It also
    // makes the snow slant with the wind: a speed of 0.2 gives (-2, -2), scaled to about (-0.57,
    // -0.42).
    Blow(Vector2::Normalize({-windSpeed * 10, -2}) * Vector2(0.8f, 0.6f), gameTime);
}

void SandstormShaderData::Update(const GameTime& gameTime) {
    Blow(Vector2::Normalize({-Main::windSpeedCurrent * 20, -0.1f}) * Vector2(2, 0.2f), gameTime);
}

void BloodMoonScreenShaderData::Update(const GameTime&) {
    // In a remix world the effect grows with depth and is full below the rock layer. Elsewhere it
    // is full down to 50 rows below the surface and gone 100 rows below the rock layer.
    const float exposure = Main::remixWorld ? DepthBetween((Main::rockLayer + Main::worldSurface) / 2, Main::rockLayer)
                                            : 1 - DepthBetween(Main::worldSurface + 50, Main::rockLayer + 100);
    UseOpacity(exposure * (1 - Main::shimmerAlpha) * 0.75f);
}

void MoonLordScreenShaderData::Apply() {
    // Searches only when the remembered slot no longer holds the boss, and stops at the first
    // match. Without a match the index ends on the last slot, the check below rejects it, and the
    // earlier target stays.
    for (int slot = 0; !_aimAtPlayer && !IsMoonLord(_moonLordIndex) && slot < Main::maxNPCs; slot++) {
        _moonLordIndex = slot;
    }
    if (_aimAtPlayer) {
        UseTargetPosition(Main::LocalPlayer().Center());
    } else if (IsMoonLord(_moonLordIndex)) {
        UseTargetPosition(Main::npc[_moonLordIndex].Center());
    }
    ScreenShaderData::Apply();
}

SepiaScreenShaderData::DaylightPowers SepiaScreenShaderData::GetDaylightPowers() {
    const auto nearness = [](float hour) {
        return Vector2::Dot(Utils::GetDayTimeAsDirectionIn24HClock(), Utils::GetDayTimeAsDirectionIn24HClock(hour));
    };
    // Climbs from 0 at nightfall to 1 at the middle of the night and falls back. An eighth of the
    // way in it is 1 - |0.25 - 1| = 0.25, where the moon reaches full power.
    const float intoNight = 1 - Abs(ToFloat(Main::time / Main::nightLength * 2) - 1);
    return {.night = Utils::Remap(nearness(0), -0.2f, 0.1f, 0, 1),
            .day = Utils::Remap(nearness(0), 0.1f, -1, 0, 1),
            .moon = Main::dayTime ? 0 : Utils::Remap(intoNight, 0, 0.25f, 0, 1),
            .dawn = Utils::Remap(nearness(4.5f), 0.66f, 1, 0, 1)};
}

void SepiaScreenShaderData::Update(const GameTime&) {
    constexpr Vector3 kBase(0.191f, -0.054f, -0.221f);
    const float underground = DepthBetween(Main::worldSurface, Main::worldSurface + 30);
    const float outdoors = 1 - underground;
    DaylightPowers powers = GetDaylightPowers();
    if (Main::starGame) {
        const float score = ToFloat(Main::starGameMath(1) - 1);
        // The values follow the field order night, day, moon, dawn: a score of 0.25 gives 0.25,
        // 0.75, 0.25, 0.75.
        powers = {score, 1 - score, score, 1 - score};
    }

    Vector3 moonColor = kBase;
    float darkening = 0.13f * powers.night;
    if (!Main::starGame && !Main::dayTime) {
        // A blood moon takes precedence over moon phase 0. It sets the darkening outright, while
        // phase 0 adds to the night's share, up to 0.13 + 0.07 = 0.2.
        if (Main::bloodMoon) {
            moonColor = {0.2f, -0.1f, -0.221f};
            darkening = 0.2f;
        } else if (Main::moonPhase == 0) {
            moonColor = {-0.19f, 0.01f, 0.22f};
            darkening += 0.07f * powers.moon;
        }
    }

    // The order of the blends matters, as each covers those before it: full clouds hide the moon
    // and dawn tints, and deep underground half the base colour replaces everything.
    Vector3 color = Vector3::Lerp(kBase, moonColor, outdoors * powers.moon);
    color = Vector3::Lerp(color, {0.0f, -0.03f, 0.15f}, outdoors * powers.dawn);
    color = Vector3::Lerp(color, {-0.11f, 0.01f, 0.16f}, Main::cloudAlpha);
    // On the surface under a clear sky, a night power of 1 with a darkening of 0.13 gives 0.3 -
    // 0.13 = 0.17; full clouds give 0.1 at any hour.
    const float progress = MathHelper::Lerp(0.3f - darkening * outdoors * powers.night, 0.1f, Main::cloudAlpha);
    UseOpacity(1).UseIntensity(1.4f - 0.2f * outdoors * powers.day);
    UseProgress(MathHelper::Lerp(progress, 0.2f, underground))
        .UseColor(Vector3::Lerp(color, kBase * 0.5f, underground));
}

} // namespace sod
