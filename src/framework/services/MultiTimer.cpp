/*
 * Collects the minimum, maximum, count and sum of the measured times by key, and prints and clears
 * them after a set number of frames. Each `Record` restarts the stopwatch, so successive calls
 * measure adjacent stretches.
 */
#include "framework/services/MultiTimer.h"

#include "framework/services/Console.h"

#include <fmt/format.h>

namespace sod {

void MultiTimer::Record(std::string_view key) {
    const double time = _timer.Elapsed().TotalMilliseconds();
    if (TimerData* data = _timerDataMap.Find(key)) {
        *data = {Min(data->Min, time), Max(data->Max, time), data->Ticks + 1, data->Total + time};
    } else {
        _timerDataMap.Add(key, {time, time, 1, time});
    }
    _timer.Restart();
}

bool MultiTimer::StopAndPrint() {
    _timer.Stop();
    // With the default of 100, 99 calls return here and the hundredth prints.
    if (++_ticksElapsedForPrint != _ticksBetweenPrint) {
        return false;
    }
    _ticksElapsedForPrint = 0;

    size_t longestKey = 0;
    for (const auto& [key, data] : _timerDataMap) {
        longestKey = Max(longestKey, key.size());
    }
    Console::WriteLine("Average elapsed time: ");
    double total = 0;
    for (const auto& [key, data] : _timerDataMap) {
        Console::WriteLine(fmt::format("{:{}} : (Average: {:.4f} Min: {:.4f} Max: {:.4f} from {} records)", key,
                                       longestKey, data.Total / data.Ticks, data.Min, data.Max, ToInt(data.Ticks)));
        total += data.Total;
    }
    _timerDataMap.Clear();
    // Divided by frames, not records: a key booked twice a frame at 2 ms averages 2 but adds 4
    // here.
    Console::WriteLine(fmt::format("Total : {}ms", ToFloat(total) / _ticksBetweenPrint));
    return true;
}

} // namespace sod
