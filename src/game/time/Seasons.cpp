/*
 * Keeps the flags of the two moon events and of the two holidays. Starting one moon event switches
 * off the other and the blood moon, and the host resets the shared wave counters and announces the
 * first wave. At dawn the score and the wave reached are read while the event still runs, then it
 * is stopped. The holiday checks come last, because they combine the calendar with a season earned
 * that way.
 */
#include "game/time/Seasons.h"

#include "base/core/DateTime.h"
#include "content/ids/NPCID.h"
#include "content/localization/NetworkText.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/OwnPlayers.h"
#include "game/state/WorldTime.h"
#include "game/texts/EventTexts.h"
#include "game/world/WorldEvents.h"

namespace sod::Main {
namespace {

constexpr int kWaveThatEarnsASeason = 15;

void ResetWaves(int wave) {
    NPC::totalInvasionPoints = 0;
    NPC::waveKills = 0;
    NPC::waveNumber = wave;
}

void StartMoonEvent(bool pumpkin, const List<int>& firstWave) {
    pumpkinMoon = pumpkin;
    snowMoon = !pumpkin;
    bloodMoon = false;
    invasionProgress = -1;
    ForEachOwnPlayer([](const Player&) {
        invasionProgressDisplayLeft = 0;
        invasionProgressAlpha = 0;
    });
    invasionProgressIcon = 0;
    if (LogicHost()) {
        ResetWaves(1);
        Announce(Lang::GetInvasionWaveText(1, firstWave), kInvasionAnnouncement);
    }
}

// Announces a change only. A season earned on two nights in a row passes the second dawn in
// silence, and one that is not earned again ends at the next dawn.
void SetEarnedSeason(bool& season, bool earned, const char* startedKey, const char* endedKey) {
    if (std::exchange(season, earned) != earned) {
        Announce(NetworkText::FromKey(earned ? startedKey : endedKey), kClockAnnouncement);
    }
}

} // namespace

bool CanStartBloodMoon() {
    return !dayTime && !bloodMoon && !pumpkinMoon && !snowMoon;
}

void startPumpkinMoon() {
    StartMoonEvent(true, {NPCID::Scarecrow1});
}

void startSnowMoon() {
    StartMoonEvent(false, {NPCID::ZombieElf, NPCID::GingerbreadMan});
}

void stopMoonEvent() {
    // The wave counters are left alone unless a moon event was really running, so a routine call
    // at dawn does not reset them.
    if ((pumpkinMoon || snowMoon) && LogicHost()) {
        ResetWaves(0);
    }
    pumpkinMoon = false;
    snowMoon = false;
}

void CheckForMoonEventsScoreDisplay() {
    if (snowMoon || pumpkinMoon) {
        Announce(NetworkText::FromKey(snowMoon ? "Misc.FrostMoonScore" : "Misc.PumpkinMoonScore",
                                      fmt::to_string(NPC::totalInvasionPoints)),
                 kInvasionAnnouncement);
    }
}

void CheckForMoonEventsStartingTemporarySeasons() {
    if (NetClientOnly()) {
        return;
    }
    const bool earned = NPC::waveNumber >= kWaveThatEarnsASeason;
    // Both seasons are set on each call, so good pumpkin moon waves also end a Christmas earned
    // the night before.
    SetEarnedSeason(forceHalloweenForToday, earned && pumpkinMoon, "Misc.StartedVictoryHalloween",
                    "Misc.EndedVictoryHalloween");
    SetEarnedSeason(forceXMasForToday, earned && snowMoon, "Misc.StartedVictoryXmas", "Misc.EndedVictoryXmas");
}

void checkXMas() {
    const DateTime today = DateTime::Now();
    // From 15 to 31 December, or on any date while the season is forced.
    xMas = forceXMasForToday || (today.Month() == 12 && today.Day() >= 15);
}

void checkHalloween() {
    const DateTime today = DateTime::Now();
    // From 10 October to 1 November, both included.
    halloween = forceHalloweenForToday || (today.Month() == 10 && today.Day() >= 10) ||
                (today.Month() == 11 && today.Day() == 1);
}

} // namespace sod::Main
