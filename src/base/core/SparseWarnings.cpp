/*
 * Logs at most one warning in five seconds and counts those held back, adding their number to the
 * next one logged.
 */
#include "base/core/SparseWarnings.h"

#include "base/core/Clock.h"
#include "base/core/Log.h"

namespace sod {

void SparseWarnings::Add(std::string_view text) {
    constexpr TimeSpan kPause = TimeSpan::FromSeconds(5);
    const std::scoped_lock lock(_lock);
    const TimeSpan now = Clock::Now();
    // A clock that went backwards fails the first comparison, so the warning is logged.
    if (_last && *_last <= now && now < *_last + kPause) {
        _unsaid++;
        return;
    }
    _last = now;
    const int unsaid = std::exchange(_unsaid, 0);
    const std::string more = unsaid > 0 ? fmt::format(" (and {} more warnings since the last)", unsaid) : "";
    Log::Warning("{}{}", text, more);
}

} // namespace sod
