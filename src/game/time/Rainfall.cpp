/*
 * Runs the timers of rain and slime rain, one step for each call of UpdateRainSchedule. A positive
 * `slimeRainTime` is what is left of a slime rain; a negative one climbs back to zero after it.
 * Starting or stopping a slime rain also sets a delay on the host, and UpdateSlimeRainWarning
 * makes the announcement when that has run out.
 */
#include "game/time/Rainfall.h"

#include "content/localization/LegacyTexts.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativePowers.h"
#include "game/entities/NPC.h"
#include "game/events/LanternNight.h"
#include "game/state/GameRandom.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/time/WorldClock.h"
#include "game/world/WorldEvents.h"

namespace sod::Main {
namespace {

constexpr int kTicksPerDay = 86400;
constexpr int kTicksPerHour = kTicksPerDay / 24;

bool IsRainFrozen() {
    return CreativePowerManager::Instance().GetPower<CreativePowers::FreezeRainPower>().Enabled;
}

void PublishSlimeRain(bool announce) {
    if (announce && LogicHost()) {
        slimeWarningTime = slimeWarningDelay;
        BroadcastWorldData();
    }
}

void UpdateSlimeRainTimer() {
    if (slimeRainTime > 0) {
        slimeRainTime -= dayRate;
        if (slimeRainTime <= 0) {
            StopSlimeRain();
        }
    } else {
        // The minimum stops the climb at exactly 0, so a large day rate cannot push it into the
        // positive range, which would count as a running slime rain.
        slimeRainTime = Min(slimeRainTime + dayRate, 0.0);
    }
}

void ContinueRain() {
    if (LanternNight::LanternsUp()) {
        StopRain();
        return;
    }
    // With time standing still the shower neither ages nor changes, and the division below is kept
    // from a zero rate.
    if (dayRate <= 0) {
        return;
    }
    rainTime -= dayRate;
    if (rainTime <= 0) {
        // At a day rate of 1 this is 1 in 7200 a tick, so the strength changes about every two
        // hours of world time.
        StopRain();
    } else if (rand().Next(kTicksPerDay / dayRate / 24 * 2) == 0) {
        ChangeRain();
    }
}

// At a day rate of 1 the first roll is 1 in 496800 a tick, or about one shower in 5.75 days.
// Clouds and the ladybug boost add rolls of their own. The caller has ruled out a rate of zero.
bool RollRain() {
    const int day = kTicksPerDay / dayRate;
    return rand().Next(ToInt(day * 5.75)) == 0 || (cloudBGActive >= 1 && rand().Next(ToInt(day * 4.25)) == 0) ||
           (ladyBugRainBoost > 0 && rand().Next(day) == 0);
}

bool RollSlimeRain() {
    if (NPC::BusyWithAnyInvasionOfSorts() || !dayTime || time >= dayLength / 2) {
        return false;
    }
    // Odds of 1000 become 500 until the slime king is beaten, then 750 in hard mode, and 3750 if
    // nobody is ready. In the last case only expert mode rolls at all.
    int odds = ToInt(slimeRainChance / dayRate);
    if (!NPC::downedSlimeKing) {
        odds /= 2;
    }
    if (hardMode) {
        odds = ToInt(odds * 1.5);
    }
    const bool someoneIsReady = AnyPlayerReadyToFightKingSlime();
    if (!someoneIsReady) {
        odds *= 5;
    }
    return (someoneIsReady || expertMode()) && odds > 0 && rand().Next(odds) == 0;
}

} // namespace

void UpdateRainSchedule() {
    UpdateSlimeRainTimer();
    if (raining) {
        if (!IsRainFrozen()) {
            ContinueRain();
        }
        return;
    }
    if (slimeRain || LanternNight::LanternsUp() || LanternNight::NextNightIsLanternNight || dayRate <= 0) {
        return;
    }
    // Frozen rain skips the first roll but still leaves the chance of a slime rain.
    if (!IsRainFrozen() && RollRain()) {
        StartRain();
    } else if (RollSlimeRain()) {
        StartSlimeRain();
    }
}

void StartRain() {
    // As odds, and the most hours added or the share added.
    constexpr std::pair<int, int> kExtraHours[] = {{3, 1}, {4, 2}, {5, 2}, {6, 3}, {7, 4}, {8, 5}};
    constexpr std::pair<int, float> kStretches[] = {{2, 0.05f}, {3, 0.1f}, {4, 0.15f}, {5, 0.2f}};
    // The base is 8 to just under 24 hours. Each extra below is rolled on its own, so several can
    // add up, and all four stretches together make it half as long again.
    int length = rand().Next(8 * kTicksPerHour, kTicksPerDay);
    for (const auto& [odds, hours] : kExtraHours) {
        if (rand().Next(odds) == 0) {
            length += rand().Next(hours * kTicksPerHour);
        }
    }
    float stretch = 1;
    for (const auto& [odds, share] : kStretches) {
        if (rand().Next(odds) == 0) {
            stretch += share;
        }
    }
    rainTime = ToInt(stretch * ToFloat(length));
    ChangeRain();
    raining = true;
}

void StopRain() {
    rainTime = 0;
    raining = false;
    maxRaining = 0;
}

// One time in three the range is wider: under a fairly clear sky it is 5 to 40 percent instead of
// 5 to 30.
void ChangeRain() {
    const bool changeable = rand().Next(3) == 0;
    int percent = 0;
    if (cloudBGActive >= 1 || numClouds > 150) {
        percent = rand().Next(changeable ? 20 : 40, 91);
    } else if (numClouds > 100) {
        percent = changeable ? rand().Next(10, 71) : rand().Next(20, 61);
    } else {
        percent = rand().Next(5, changeable ? 41 : 31);
    }
    maxRaining = ToFloat(percent) * 0.01f;
}

void StartSlimeRain(bool announce) {
    if (remixWorld || slimeRain || (LogicHost() && raining)) {
        return;
    }
    // A client draws no length of its own and starts from the longest one.
    if (NetClientOnly()) {
        slimeRainTime = slimeRainMaxTime;
    } else {
        // Time that is still left is kept, and a new length is drawn only when there is none.
        if (slimeRainTime <= 0) {
            slimeRainTime = rand().Next(ToInt(slimeRainMinTime), ToInt(slimeRainMaxTime));
        }
        slimeRainKillCount = 0;
    }
    slimeRain = true;
    PublishSlimeRain(announce);
}

void StopSlimeRain(bool announce) {
    if (!slimeRain) {
        return;
    }
    // The pause is drawn in hundreds and stored as a negative number: a draw of 50 becomes -5000.
    slimeRainTime =
        NetClientOnly() ? 0 : -rand().Next(ToInt(slimeRainMinDelay / 100), ToInt(slimeRainMaxDelay / 100)) * 100;
    slimeRain = false;
    PublishSlimeRain(announce);
}

void UpdateSlimeRainWarning() {
    if (slimeWarningTime > 0 && --slimeWarningTime == 0) {
        // The text follows from the timer's sign at this moment, not from what was true when the
        // delay began.
        Announce(Lang::gen[slimeRainTime > 0 ? GenText::SlimeRainStarts : GenText::SlimeRainEnds]);
    }
}

} // namespace sod::Main
