// Which events are under way, for all who only ask. What starts, runs and ends them is in game/events/.
#pragma once

#include "base/core/List.h"
#include "base/math/Rectangle.h"

namespace sod {

namespace SiegeEvent {

/// The siege's icon in the progress display.
inline constexpr int INVASION_ID = 3;

// The tiers beaten in this world.
inline bool DownedInvasionT1 = false;
inline bool DownedInvasionT2 = false;
inline bool DownedInvasionT3 = false;

// The current run.
inline bool Ongoing = false;
inline int OngoingDifficulty = 0;
inline bool LostThisRun = false;
inline bool WonThisRun = false;
inline int LaneSpawnRate = 60; ///< Ticks between two enemies from one gate.
inline Rectangle ArenaHitbox{};
/// Ticks until enemies come again; until then kills do not count.
inline int TimeLeftBetweenWaves = 0;

inline constexpr bool EnemiesShouldChasePlayers = true;

inline bool DownedInvasionAnyDifficulty() {
    return DownedInvasionT1 || DownedInvasionT2 || DownedInvasionT3;
}

inline bool EnemySpawningIsOnHold() {
    return TimeLeftBetweenWaves != 0;
}

} // namespace SiegeEvent

namespace BirthdayParty {

inline bool ManualParty = false;  ///< Switched on by hand.
inline bool GenuineParty = false; ///< Started by itself.
inline int PartyDaysOnCooldown = 0;
/// The slots of those the party is for.
inline List<int> CelebratingNPCs;

inline bool PartyIsUp() {
    return GenuineParty || ManualParty;
}

} // namespace BirthdayParty

namespace LanternNight {

inline bool ManualLanterns = false;          ///< Switched on by hand.
inline bool GenuineLanterns = false;         ///< Started by itself.
inline bool NextNightIsLanternNight = false; ///< Earned by a first victory.
inline int LanternNightsOnCooldown = 0;

inline bool LanternsUp() {
    return GenuineLanterns || ManualLanterns;
}

} // namespace LanternNight

namespace CreditsRollEvent {

inline int _creditsRollRemainingTime = 0;

inline bool IsEventOngoing() {
    return _creditsRollRemainingTime > 0;
}

} // namespace CreditsRollEvent

} // namespace sod
