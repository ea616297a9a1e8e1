#pragma once

#include "base/core/Clock.h"
#include "base/core/OrderedMap.h"

namespace sod {

/// Times named stretches of a frame and prints their averages to the console every so many frames.
class MultiTimer {
public:
    explicit MultiTimer(int ticksBetweenPrint = 100) : _ticksBetweenPrint(ticksBetweenPrint) {}

    void Start() { _timer.Restart(); }
    /// Books the time since `Start`, or since the last record, under the key.
    void Record(std::string_view key);
    /// Ends a frame; true when it printed.
    bool StopAndPrint();

private:
    /// Milliseconds, except for the count in `Ticks`.
    struct TimerData {
        double Min;
        double Max;
        double Ticks;
        double Total;
    };

    int _ticksBetweenPrint;
    int _ticksElapsedForPrint = 0;
    Stopwatch _timer;
    OrderedMap<std::string, TimerData> _timerDataMap;
};

} // namespace sod
