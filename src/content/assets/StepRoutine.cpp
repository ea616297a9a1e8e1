#include "content/assets/StepRoutine.h"

#include "base/core/Clock.h"

namespace sod {

bool StepRoutine::MoveNext() {
    if (_stages.empty()) {
        return false;
    }
    try {
        if (!_stages.front()()) {
            _stages.pop_front();
        }
    } catch (...) {
        _stages.clear();
        throw;
    }
    return !_stages.empty();
}

bool StepRoutine::RunSlice() {
    constexpr int kSliceMilliseconds = 20;
    const Stopwatch spent = Stopwatch::StartNew();
    while (MoveNext()) {
        if (spent.ElapsedMilliseconds() > kSliceMilliseconds) {
            return true;
        }
    }
    return false;
}

void StepRoutine::RunToEnd() {
    while (MoveNext()) {
    }
}

} // namespace sod
