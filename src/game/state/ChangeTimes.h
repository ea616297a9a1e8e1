#pragma once

#include "base/core/DateTime.h"

#include <algorithm>
#include <array>
#include <optional>

namespace sod {

/// When something that is drawn last changed. What changes more than three times to and fro in a second can set off a
/// fit, and is shown to change with a slow beat instead.
class ChangeTimes {
public:
    void Note(TimeSpan now) {
        if (_times.back() != now) {
            std::shift_left(_times.begin(), _times.end(), 1);
            _times.back() = now;
        }
    }
    bool AreOver(TimeSpan now) const { return !IsRecent(_times.back(), now); }
    bool Flicker(TimeSpan now) const { return IsRecent(_times.front(), now); }

    static std::int64_t BeatAt(TimeSpan now) {
        constexpr double kBeatsPerSecond = 3;
        return static_cast<std::int64_t>(now.TotalSeconds() * kBeatsPerSecond);
    }

private:
    static bool IsRecent(std::optional<TimeSpan> time, TimeSpan now) {
        return time && now - *time < TimeSpan::FromSeconds(1);
    }

    /// The oldest first: with the last, three flashes are complete.
    std::array<std::optional<TimeSpan>, 6> _times;
};

} // namespace sod
