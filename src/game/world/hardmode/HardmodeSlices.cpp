#include "game/world/hardmode/HardmodeSlices.h"

#include "framework/threading/MainThreadExecution.h"
#include "game/worldgen/WorldGenFlags.h"

#include <chrono>
#include <condition_variable>

namespace sod::WorldGen {
namespace {

/// A slice is a share of the processor, so it is measured in real time even when the game's clock stands still.
using SliceClock = std::chrono::steady_clock;
constexpr std::chrono::milliseconds kSliceLength{10};

std::condition_variable handedOver;
SliceClock::time_point ThreadStarted;

} // namespace

void ExecuteThreadTime() {
    std::unique_lock lock(WaitingLock);
    if (!ThreadWaiting) {
        return;
    }
    ThreadWaiting = false;
    ThreadRunning = true;
    ThreadStarted = SliceClock::now();
    handedOver.notify_all();
    while (!handedOver.wait_for(lock, std::chrono::milliseconds(1), [] { return !ThreadRunning; })) {
        lock.unlock();
        MainThreadExecution::ExecuteSnippetsOnly();
        lock.lock();
    }
}

void WaitForThreadTime() {
    if (threadInProgress && SliceClock::now() - ThreadStarted <= kSliceLength) {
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
