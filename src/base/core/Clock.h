#pragma once

#include "base/core/DateTime.h"

namespace sod {

/// The one source of time and of unseeded chance. Safe on any thread.
namespace Clock {

/// Time since the program started. Never runs backwards.
TimeSpan Now();

/// The calendar, which `DateTime::Now` and `UtcNow` read.
DateTime UtcNow();

/// Blocks the calling thread for real time, on either clock; zero only yields.
void Sleep(int milliseconds);

/// Returns once `Now()` has reached `time`. The fixed-step clock jumps there.
void SleepUntil(TimeSpan time);

/// A non-negative seed for a generator that was given none.
int DefaultSeed();

/// Stops real time: from now on it passes only through `Advance`, the calendar starts at `start` (UTC) and default
/// seeds follow from `seed`.
void UseFixedStep(DateTime start = DateTime(2024, 6, 15, 12), int seed = 1);
void UseRealTime();
bool IsFixedStep();
void Advance(TimeSpan span);

} // namespace Clock

/// Adds up the time on `Clock` between each `Start` and `Stop`.
class Stopwatch {
public:
    static Stopwatch StartNew();

    void Start();
    void Stop();
    /// Stops and forgets the time measured.
    void Reset();
    /// Measures again from zero.
    void Restart();

    bool IsRunning() const { return _running; }
    TimeSpan Elapsed() const;
    std::int64_t ElapsedMilliseconds() const { return Elapsed().Ticks / TimeSpan::TicksPerMillisecond; }

private:
    TimeSpan _measured{};
    TimeSpan _startedAt{};
    bool _running = false;
};

} // namespace sod
