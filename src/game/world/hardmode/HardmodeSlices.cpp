#include "game/world/hardmode/HardmodeSlices.h"

#include "base/core/Clock.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/state/WorldGenFlags.h"

#include <chrono>
#include <condition_variable>

namespace sod::WorldGen {
namespace {

/// A slice is a share of the processor, so it is measured in real time.
using SliceClock = std::chrono::steady_clock;
constexpr std::chrono::milliseconds kSliceLength{10};
/// On the fixed-step clock it is about as much work instead, so that a run repeats.
constexpr int kSliceSteps = 2000;

std::condition_variable handedOver;
SliceClock::time_point ThreadStarted;
int stepsTaken = 0;

bool HasTimeLeft() {
    return Clock::IsFixedStep() ? ++stepsTaken < kSliceSteps : SliceClock::now() - ThreadStarted <= kSliceLength;
}

} // namespace

void ExecuteThreadTime() {
    std::unique_lock lock(WaitingLock);
    if (!ThreadWaiting) {
        return;
    }
    ThreadWaiting = false;
    ThreadRunning = true;
    ThreadStarted = SliceClock::now();
    stepsTaken = 0;
    handedOver.notify_all();
    while (!handedOver.wait_for(lock, std::chrono::milliseconds(1), [] { return !ThreadRunning; })) {
        lock.unlock();
        MainThreadExecution::ExecuteSnippetsOnly();
        lock.lock();
    }
}

void WaitForThreadTime() {
    if (threadInProgress && HasTimeLeft()) {
        return;
    }
    std::unique_lock lock(WaitingLock);
    ThreadRunning = false;
    ThreadWaiting = true;
    handedOver.notify_all();
    handedOver.wait(lock, [] { return ThreadRunning.load(); });
    threadInProgress = true;
}

void CloseThreadTime() {
    const std::scoped_lock lock(WaitingLock);
    ThreadRunning = false;
    threadInProgress = false;
    handedOver.notify_all();
}

} // namespace sod::WorldGen
