// A distant network between two programs of this machine.
#pragma once

#include <chrono>

namespace sod::playtest {

struct LineQuality {
    /// Each way.
    std::chrono::milliseconds delay;
    /// That part of the time nothing arrives, half a second at once.
    int stallPercent = 0;
};

/// From now on whoever connects to `port` reaches `target`, another port of this machine, over such a line.
void OpenSlowLine(int port, int target, LineQuality quality);

} // namespace sod::playtest
