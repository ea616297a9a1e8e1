/*
 * Carries total and elapsed time, both real and of the game, to updates and draws.
 */
#pragma once

#include "base/core/DateTime.h"

namespace sod {

/// The times handed to an update or a draw.
class GameTime {
public:
    constexpr GameTime() = default;
    // Real times come before game times, and each total before its elapsed time. All four share a
    // type, so a swapped pair still compiles.
    constexpr GameTime(TimeSpan totalReal, TimeSpan elapsedReal, TimeSpan totalGame, TimeSpan elapsedGame,
                       bool isRunningSlowly = false)
        : ElapsedGameTime(elapsedGame), ElapsedRealTime(elapsedReal), IsRunningSlowly(isRunningSlowly),
          TotalGameTime(totalGame), TotalRealTime(totalReal) {}

    TimeSpan ElapsedGameTime;
    TimeSpan ElapsedRealTime;
    bool IsRunningSlowly = false;
    TimeSpan TotalGameTime;
    TimeSpan TotalRealTime;
};

} // namespace sod
