// The world's clock, its moons and seasons, and the running invasion.
#pragma once

#include "game/state/WorldModes.h"

namespace sod::Main {

// The halves of a day, in ticks.
inline constexpr double dayLength = 54000.0;
inline constexpr double nightLength = 32400.0;

inline bool dayTime = true;
/// Ticks since the last dawn or dusk.
inline double time = 13500.0;
/// Ticks that the clock advances per update; 0 while time is frozen.
inline int dayRate = 1;
inline int desiredWorldTilesUpdateRate = 1;

/// Daylight as creatures know it: in the upside-down world it is always night to them.
inline bool IsItDay() {
    return dayTime && !remixWorld;
}

// The sundial and the moondial. Cooldowns count days.
inline bool fastForwardTimeToDawn = false;
inline bool fastForwardTimeToDusk = false;
inline int sundialCooldown = 0;
inline int moondialCooldown = 0;

inline int moonPhase = 0;
inline int moonType = 0;
inline bool bloodMoon = false;
inline bool eclipse = false;
inline bool pumpkinMoon = false;
inline bool snowMoon = false;
/// Tonight's meteor may still be shown crossing the sky.
inline bool _canShowMeteorFall = false;

inline bool xMas = false;
inline bool halloween = false;
// A season earned by a moon event, in force until the next dawn.
inline bool forceXMasForToday = false;
inline bool forceHalloweenForToday = false;

inline int invasionType = 0; ///< An InvasionID; 0 when none runs.
inline int invasionSize = 0; ///< Enemies still to defeat.
inline int invasionSizeStart = 0;
inline double invasionX = 0;  ///< The tile column of the front.
inline int invasionWarn = 0;  ///< Updates until the next warning.
inline int invasionDelay = 0; ///< Dawns before another may start.

// The progress display of invasions and moon events. A progress of -1 hides it.
inline int invasionProgress = 0;
inline int invasionProgressMax = 0;
inline int invasionProgressIcon = 0;
inline int invasionProgressWave = 0;
inline int invasionWaveMax = 1;
inline int invasionProgressDisplayLeft = 0;
inline float invasionProgressAlpha = 0;

} // namespace sod::Main
