#include "game/time/WindAndClouds.h"

#include "base/random/FastRandom.h"
#include "content/ids/Limits.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/Game.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativePowers.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/events/LanternNight.h"
#include "game/state/Backgrounds.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/WorldEvents.h"
#include "game/world/light/Lighting.h"

namespace sod::Main {
namespace {

bool OwnsTheWeather() {
    return NetHostOnly() || (LogicHost() && !gameMenu());
}

void PlayThunder() {
    const Vector2 listener = LocalPlayer().Center();
    const int side = rand().Next(2) == 0 ? -1 : 1;
    if (instance && instance->IsActive) {
        SoundEngine::PlaySound(SoundID::Thunder, ToInt(listener.X) + side * 15 * thunderDistance,
                               Min(ToInt(listener.Y), ToInt(worldSurface * kTileSize) - 500));
    }
}

/// Twice, because the light of one pass only shows after the next.
void RelightViews() {
    ForEachLocalUser([] {
        for (int pass = 0; pass < 2; pass++) {
            Lighting::LightTiles(firstTileX(), lastTileX(), firstTileY(), lastTileY());
        }
    });
}

int StormStrikeOdds() {
    float longest = maxRaining > 0.8f ? 1280 : 1600;
    float shortest = maxRaining > 0.8f ? 360 : 600;
    const auto shortenIf = [&](bool condition, float longFactor, float shortFactor) {
        if (condition) {
            longest *= longFactor;
            shortest *= shortFactor;
        }
    };
    const float wind = Abs(windSpeedTarget);
    shortenIf(maxRaining > 0.7f, 0.9f, 0.7f);
    shortenIf(maxRaining > 0.6f, 0.95f, 0.8f);
    shortenIf(wind > 0.7f, 0.8f, 0.6f);
    shortenIf(wind > 0.6f, 0.9f, 0.7f);
    shortenIf(wind > 0.5f, 0.95f, 0.8f);
    const float interval = ToFloat(rand().Next(ToInt(shortest), ToInt(longest)));
    return ToInt((2 - maxRaining) * 0.5f * interval * (2 - windSpeedTarget) * 0.5f);
}

bool SeesLightning(const Player& player) {
    return ToDouble(player.position.Y) < rockLayer * kTileSize && atmo == 1;
}

bool IsHaunted(const Player& player) {
    return SeesLightning(player) && GraveyardVisualIntensity() >= 0.9f;
}

void UpdateLightning() {
    if (thunderDelay > 0 && --thunderDelay == 0) {
        PlayThunder();
    }
    if (lightningSpeed > 0) {
        lightning += lightningSpeed;
        if (lightning >= 1) {
            lightning = 1;
            lightningSpeed = 0;
        }
        RelightViews();
    } else if (lightning > 0) {
        lightning -= lightningDecay;
        RelightViews();
    } else if (thunderDelay <= 0 && !remixWorld && AnyOwnPlayer(SeesLightning)) {
        if (_shouldUseStormMusic ? rand().Next(StormStrikeOdds()) == 0
                                 : AnyOwnPlayer(IsHaunted) && rand().Next(120) == 0) {
            NewLightning();
        }
    }
}

void EaseWind() {
    const float aim = windSpeedTarget * (1 + maxRaining * 0.5555556f);
    const float step = Abs(aim - windSpeedCurrent) * 0.0015f + 0.0003f;
    windSpeedCurrent = Clamp(aim, windSpeedCurrent - step, windSpeedCurrent + step);
}

float RandomWind(int thousandths) {
    return ToFloat(rand().Next(-thousandths, thousandths + 1)) * 0.001f;
}

/// The stronger the spell, the longer it lasts.
void StartWindSpell() {
    ResetWindCounter(true);
    if (rand().Next(30) >= 13) {
        windSpeedTarget = RandomWind(rand().Next(20) <= 12 ? 400 : 850);
    } else if (rand().Next(2) == 1) {
        windSpeedTarget = RandomWind(200);
    } else {
        windSpeedTarget = 0;
        windCounter = rand().Next(7200, 28801);
    }
    const float strength = Abs(windSpeedTarget);
    if (strength > 0.3f) {
        extremeWindCounter += rand().Next(5, 11);
    }
    if (strength > 0.5f) {
        extremeWindCounter += rand().Next(10, 21);
    }
    if (strength > 0.7f) {
        extremeWindCounter += rand().Next(15, 31);
    }
}

void UpdateWindTarget() {
    if (--windCounter <= 0) {
        const bool wasLeftward = windSpeedTarget < 0;
        windSpeedTarget += RandomWind(rand().Next(4) == 0 ? 25 : rand().Next(2) == 0 ? 100 : 50);
        if (--extremeWindCounter <= 0) {
            StartWindSpell();
        } else {
            ResetWindCounter();
        }
        if (rand().Next(3) != 0 && (wasLeftward ? windSpeedTarget > 0 : windSpeedTarget < 0)) {
            windSpeedTarget = -windSpeedTarget;
        }
    }
    windSpeedTarget = Clamp(windSpeedTarget, -0.8f, 0.8f);
}

bool RollBelow(int range, float limit) {
    return ToFloat(rand().Next(range)) < limit;
}

void DriftCloudCount() {
    if (rand().Next(60) == 0) {
        numCloudsTemp += rand().Next(-1, 2);
    }
    numCloudsTemp += RollBelow(1000, cloudBGAlpha * 50);
    numCloudsTemp -= RollBelow(1300, (1 - cloudBGAlpha) * 25);
    numCloudsTemp += RollBelow(1000, cloudAlpha * 200) && numCloudsTemp < 100;
    numCloudsTemp += RollBelow(1000, cloudAlpha * 50);
    if (numCloudsTemp > 66 && rand().Next(100) == 0) {
        numCloudsTemp -= rand().Next(1, 3);
    }
    if (numCloudsTemp < 50 && rand().Next(100) == 0) {
        numCloudsTemp += rand().Next(1, 3);
    }
    if (cloudBGActive <= 0 && cloudAlpha == 0) {
        numCloudsTemp = Min(numCloudsTemp, 100);
    }
    numCloudsTemp = Max(numCloudsTemp, -20);
}

void FillSkyForRain() {
    const float needed = Min(cloudAlpha, 1.0f) * maxClouds;
    if (cloudAlpha <= 0 || ToFloat(numClouds) >= needed) {
        return;
    }
    while (ToFloat(numClouds) < needed) {
        numClouds = Min(numClouds + rand().Next(30), maxClouds);
    }
    numCloudsTemp = Max(numCloudsTemp, numClouds);
    BroadcastWorldData();
}

void RerollClouds() {
    if (rand().Next(2) == 0) {
        numCloudsTemp += rand().Next(rand().Next(2) == 1 ? 100 : 250);
    }
    numCloudsTemp = Clamp(numCloudsTemp, 0, maxClouds);
    numClouds = numCloudsTemp;
    weatherCounter = rand().Next(3600, 10800);
    BroadcastWorldData();
}

void SetOvercastTimer(int ticks) {
    cloudBGActive = ToFloat(ticks);
    BroadcastWorldData();
}

} // namespace

void UpdateWeather(int currentDayRateIteration) {
    if (currentDayRateIteration == 0 && LogicClient()) {
        UpdateLightning();
    }
    EaseWind();
    if (!OwnsTheWeather()) {
        return;
    }
    if (!CreativePowerManager::Instance().GetPower<CreativePowers::FreezeWindDirectionAndStrength>().Enabled) {
        if (LanternNight::LanternsUp()) {
            return;
        }
        UpdateWindTarget();
    }
    DriftCloudCount();
    FillSkyForRain();
    if (--weatherCounter <= 0) {
        RerollClouds();
    }
}

void ResetWindCounter(bool resetExtreme) {
    FastRandom random = FastRandom::CreateWithRandomSeed();
    windCounter = random.Next(900, 2701);
    if (resetExtreme) {
        extremeWindCounter = random.Next(10, 31);
    }
}

void NewLightning() {
    if (DisableIntenseVisualEffects() || shimmerAlpha > 0) {
        return;
    }
    if (rand().Next(3) == 0) {
        thunderDelay = rand().Next(1, 31);
    } else {
        thunderDelay = rand().Next(2) == 0 ? rand().Next(11, 61) : rand().Next(31, 121);
    }
    thunderDistance = thunderDelay;
    lightningDecay = rand().NextFloat() * 0.05f + 0.008f;
    lightningSpeed = rand().NextFloat() * 0.05f + 0.05f;
}

void UpdateWindyDayState() {
    // Once a flag is on it takes a clearly lower value to turn it off, so the music does not flap.
    const float wind = Abs(windSpeedTarget);
    if (cloudAlpha == 0) {
        _shouldUseStormMusic = false;
        _shouldUseWindyDayMusic =
            dayTime && time >= 10800 && time <= 43200 && wind >= (_shouldUseWindyDayMusic ? _minWind : _maxWind);
    } else if (remixWorld) {
        _shouldUseStormMusic = false;
    } else {
        _shouldUseStormMusic = _shouldUseStormMusic ? cloudAlpha >= _minRain && wind >= _minWind
                                                    : cloudAlpha >= _maxRain && wind >= _maxWind;
        _shouldUseWindyDayMusic = false;
    }
}

void updateCloudLayer() {
    if (NetClientOnly() || (netMode == kSinglePlayer && gameMenu())) {
        return;
    }
    const float dampness = Max(1.0f, cloudAlpha * 4 + 1);
    const int rate = Max(dayRate, 1);
    if (cloudBGActive > 0) {
        cloudBGActive = Max(cloudBGActive - ToFloat(dayRate) / dampness, 1.0f);
        if (cloudBGActive == 1 && rand().Next(ToInt(dampness * ToFloat(7200 / rate))) == 0) {
            SetOvercastTimer(-rand().Next(14400, 345600));
        }
        return;
    }
    cloudBGActive = Min(cloudBGActive + dampness * ToFloat(dayRate * (raining ? 3 : 1)), 0.0f);
    if (cloudBGActive == 0 && rand().Next(ToInt(ToFloat(43200 / rate) / dampness)) == 0) {
        SetOvercastTimer(rand().Next(10800, 172800));
    } else if (_shouldUseStormMusic) {
        SetOvercastTimer(rand().Next(3600, 14400));
    }
}

} // namespace sod::Main
