#pragma once

#include <chrono>
#include <functional>
#include <latch>

namespace sod {

/// Works on the indices from the first up to, but not including, the second.
using ParallelForAction = std::function<void(int fromInclusive, int toExclusive)>;

namespace FastParallel {

/// Hands the whole range to the callback at once, on the calling thread.
inline void For(int fromInclusive, int toExclusive, const ParallelForAction& callback) {
    callback(fromInclusive, toExclusive);
}

/// One share of a loop, for a thread to run while another waits on the countdown.
struct RangeTask {
    ParallelForAction action;
    int fromInclusive;
    int toExclusive;
    std::latch& countdown;
};

/// Counts down once, even when the range is empty or the action throws.
inline void InvokeTask(const RangeTask& task) {
    const ScopeGuard signal([&task] { task.countdown.count_down(); });
    if (task.fromInclusive != task.toExclusive) {
        task.action(task.fromInclusive, task.toExclusive);
    }
}

} // namespace FastParallel

namespace ThreadUtilities {

/// Spins without yielding, for waits shorter than the scheduler can time. Real time, whichever clock the game is on.
inline void HighPrecisionSleep(double milliseconds) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double, std::milli>(milliseconds);
    while (std::chrono::steady_clock::now() < end) {
    }
}

} // namespace ThreadUtilities

} // namespace sod
