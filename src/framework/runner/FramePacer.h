#pragma once

#include "base/core/DateTime.h"

namespace sod {

/// Decides, by `Clock`, how many ticks each engine frame owes.
class FramePacer {
public:
    /// A sixtieth of a second.
    static constexpr TimeSpan kTick{166'666};

    /// Counts game time from now.
    void Restart();

    /// Counts a frame and returns its time. If it comes too soon, it first sleeps until a tick is due: whatever is
    /// pressed for only one frame is read in ticks.
    TimeSpan BeginFrame();
    /// Leaves exactly one tick due if told to, after a stall, or on a display that runs at about sixty frames a second,
    /// where following the clock's jitter would give frames of no tick and of two.
    void LimitBacklog(TimeSpan now, bool oneTickOnly);
    bool IsTickDue(TimeSpan now) const { return now - _lastUpdate >= kTick; }
    void AccountTick();

    /// The ticks accounted so far.
    TimeSpan TotalTime() const { return _totalTime; }

private:
    void MeasureFrameRate(TimeSpan now);

    /// The time up to which ticks have been accounted.
    TimeSpan _lastUpdate;
    TimeSpan _totalTime;
    /// Missed ticks are caught up.
    bool updateModeVariable = true;
    bool highFrameRate = false;
    /// Frames since `updateTimeStart`; -1 before the first.
    int updateCount = -1;
    TimeSpan updateTimeStart;
};

} // namespace sod
