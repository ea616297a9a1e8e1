#include "game/saves/world/WorldTemporaries.h"

#include "game/events/BirthdayParty.h"
#include "game/events/CultistRitual.h"
#include "game/events/LanternNight.h"
#include "game/events/Sandstorm.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod::WorldFile {
namespace {

// These two list the same values in the same order.
auto LiveTime() {
    return std::tie(Main::dayTime, Main::time, Main::moonPhase, Main::bloodMoon, Main::eclipse, CultistRitual::delay,
                    BirthdayParty::ManualParty, BirthdayParty::GenuineParty, BirthdayParty::PartyDaysOnCooldown,
                    BirthdayParty::CelebratingNPCs, Sandstorm::Happening, Sandstorm::TimeLeft, Sandstorm::Severity,
                    Sandstorm::IntendedSeverity, LanternNight::LanternNightsOnCooldown, LanternNight::GenuineLanterns,
                    LanternNight::ManualLanterns, LanternNight::NextNightIsLanternNight);
}

auto TempTime() {
    return std::tie(_tempDayTime, _tempTime, _tempMoonPhase, _tempBloodMoon, _tempEclipse, _tempCultistDelay,
                    _tempPartyManual, _tempPartyGenuine, _tempPartyCooldown, TempPartyCelebratingNPCs,
                    _tempSandstormHappening, _tempSandstormTimeLeft, _tempSandstormSeverity,
                    _tempSandstormIntendedSeverity, _tempLanternNightCooldown, _tempLanternNightGenuine,
                    _tempLanternNightManual, _tempLanternNightNextNightIsGenuine);
}

auto LiveRain() {
    return std::tie(Main::raining, Main::rainTime, Main::maxRaining);
}

auto TempRain() {
    return std::tie(_tempRaining, _tempRainTime, _tempMaxRain);
}

template <class... Value>
std::tuple<Value...> CopyOf(std::tuple<Value&...> values) {
    return values;
}

std::optional<decltype(CopyOf(LiveTime()))> cachedTime;

} // namespace

void CacheSaveTime() {
    cachedTime = CopyOf(LiveTime());
}

void ForgetCachedSaveTime() {
    cachedTime.reset();
}

void SetTempToOngoing() {
    TempTime() = LiveTime();
    TempRain() = LiveRain();
}

void SetTempToCache() {
    SetTempToOngoing();
    if (cachedTime) {
        TempTime() = *cachedTime;
    }
}

void SetOngoingToTemps() {
    LiveTime() = TempTime();
    LiveRain() = TempRain();
    Main::cloudAlpha = _tempMaxRain;
}

void ResetTempsToDayTime() {
    TempTime() = decltype(cachedTime)::value_type{};
    _tempDayTime = true;
    _tempTime = 13500.0;
    _tempCultistDelay = CultistRitual::delayStart;
    _tempPartyGenuine = Main::tenthAnniversaryWorld;
}

void ResetTempEvents() {
    _tempPartyManual = _tempPartyGenuine = _tempSandstormHappening = false;
    _tempLanternNightGenuine = _tempLanternNightManual = _tempLanternNightNextNightIsGenuine = false;
    _tempPartyCooldown = _tempSandstormTimeLeft = _tempLanternNightCooldown = 0;
    _tempSandstormSeverity = _tempSandstormIntendedSeverity = 0;
    TempPartyCelebratingNPCs.Clear();
}

void ResetTemps() {
    _tempRaining = false;
    _tempMaxRain = 0;
    _tempRainTime = 0;
    _tempDayTime = true;
    _tempBloodMoon = false;
    _tempEclipse = false;
    _tempMoonPhase = 0;
    Main::anglerWhoFinishedToday.Clear();
    Main::anglerQuestFinished() = false;
    ForgetCachedSaveTime();
}

} // namespace sod::WorldFile
