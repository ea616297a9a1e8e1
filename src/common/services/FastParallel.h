#pragma once

#include <chrono>
#include <functional>

namespace sod {

/// Works on the indices from the first up to, but not including, the second.
using ParallelForAction = std::function<void(int fromInclusive, int toExclusive)>;

namespace FastParallel {

/// Hands the whole range to the callback at once, on the calling thread.
inline void For(int fromInclusive, int toExclusive, const ParallelForAction& callback) {
    callback(fromInclusive, toExclusive);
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
