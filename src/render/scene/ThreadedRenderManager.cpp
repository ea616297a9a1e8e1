/*
 * Hands drawing tasks to a fixed set of worker threads and gathers them in again. `Start` marks a
 * worker as called, the worker runs the task and marks it complete, and `WaitForAny` collects it
 * and makes the worker idle; the manager's single mutex guards these phases for all workers.
 * `completeEvent` wakes both kinds of waiter: a caller of `Start` whose worker is still occupied,
 * and whoever collects.
 */
#include "framework/threading/ThreadedRenderManager.h"

#include "framework/graphics/GraphicsDevice.h"
#include "framework/platform/QelPlatform.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

constexpr std::chrono::milliseconds kPatience{20};

constinit std::atomic<ThreadedRenderManager*> started = nullptr;
/// A step of another thread's that the main one has served while it waited for the workers. They may borrow from
/// whoever waits, so its failure has to wait for them too.
[[clang::no_destroy]] std::exception_ptr failedStep;

} // namespace

void FoundTileEntities::Clear() {
    for (Positions* positions : {&displayDollTileEntityPositions, &hatRackTileEntityPositions,
                                 &trainingDummyTileEntityPositions, &itemFrameTileEntityPositions,
                                 &foodPlatterTileEntityPositions, &weaponRackTileEntityPositions, &chestPositions}) {
        positions->Clear();
    }
}

GraphicsDevice* RenderThreadInstance::CurrentDevice() {
    return &Deref(GraphicsDevice::Instance);
}

void RenderThreadInstance::Start(DrawTask task) {
    std::unique_lock lock(_manager->_mutex);
    _manager->completeEvent.wait(lock, [this] { return !HasTask(); });
    _task = std::move(task);
    // The user's state belongs to a thread, so the caller's is carried along for `RunTask` to
    // install.
    state = LocalUserGameState::Instance;
    _phase = Phase::Called;
    const bool stopped = _stopped;
    lock.unlock();
    if (stopped) {
        // Frames are still drawn while the game quits. The task may not run here, as it replaces per-thread values.
        std::jthread([this] { RunTask(); }).join();
    } else {
        startEvent.notify_one();
    }
}

// The worker leaves `Called` under the same mutex, so a task is either taken back or run, not
// both.
bool RenderThreadInstance::TakeBack() {
    const std::lock_guard lock(_manager->_mutex);
    if (_phase != Phase::Called) {
        return false;
    }
    _phase = Phase::Idle;
    return true;
}

void RenderThreadInstance::DrawThread() {
    // Seeded here so that drawing never restarts from the world's seed; the game's own generator seeds itself.
    WorldGen::genRand() = UnifiedRandom();
    const std::stop_token stop = ThreadManager::CurrentStopToken();
    while (true) {
        std::unique_lock lock(_manager->_mutex);
        // A stop request ends the wait only if no task is pending; one already called is still run
        // first.
        if (!startEvent.wait(lock, stop, [this] { return _phase == Phase::Called; })) {
            _stopped = true;
            return;
        }
        _phase = Phase::Busy;
        lock.unlock();
        RunTask();
    }
}

void RenderThreadInstance::RunTask() {
    LocalUserGameState::Instance = state;
    try {
        found.Clear();
        if (_task) {
            _task(*this);
        }
    } catch (const std::exception& failure) {
        Log::Error(failure.what());
    }
    const std::lock_guard lock(_manager->_mutex);
    // Reached after a failed task too, or whoever waits for it would never be released.
    _phase = Phase::Complete;
    _manager->completeEvent.notify_all();
}

ThreadedRenderManager& ThreadedRenderManager::Instance() {
    static ThreadedRenderManager instance;
    return instance;
}

ThreadedRenderManager::ThreadedRenderManager() {
    for (RenderThreadInstance& worker : DrawThreads) {
        // Set before the thread starts, as `DrawThread` locks the manager's mutex at once.
        worker._manager = this;
        worker.ThreadHandle = ThreadManager::RunCritical([&worker] { worker.DrawThread(); });
        MainThreadExecution::ExcludeThread(worker.ThreadHandle);
    }
    started = this;
}

ThreadedRenderManager::~ThreadedRenderManager() {
    // From here on `AbandonTasks` finds no manager and does nothing.
    started = nullptr;
    for (RenderThreadInstance& worker : DrawThreads) {
        ThreadManager::TerminateThread(worker.ThreadHandle);
        while (ThreadManager::IsThreadRunning(worker.ThreadHandle)) {
            std::this_thread::yield();
        }
    }
    ThreadManager::Update();
}

void ThreadedRenderManager::AbandonTasks() {
    // `started` is read instead of `Instance()`, which would create the manager and its threads
    // just to wait for them.
    if (ThreadedRenderManager* manager = started) {
        manager->WaitAndProcess({}, MaxThreadCount);
    }
}

ThreadedRenderManager::TileBand ThreadedRenderManager::GetTilePartition(int index, int count, int firstX, int firstY,
                                                                        int lastX, int lastY) {
    // The last band takes the remainder: 100 rows among 3 give 33, 33 and 34.
    const int height = Div(lastY - firstY, count);
    return {firstX, firstY + height * index, lastX, index + 1 == count ? lastY : firstY + height * (index + 1)};
}

void ThreadedRenderManager::Wait(const BatchProcessCallback& callback, int threadCount, bool inOrder) {
    // One bit for each worker: 3 workers give 0b111. In order, only the lowest bit left is offered
    // to `WaitForAny`.
    unsigned remaining = (1u << Clamp(threadCount, 0, MaxThreadCount)) - 1;
    while (remaining != 0) {
        const int finished = WaitForAny(inOrder ? 1u << std::countr_zero(remaining) : remaining);
        remaining &= ~(1u << finished);
        if (callback) {
            callback(finished);
        }
    }
    // The step's failure is raised only now that no awaited worker is running.
    if (const std::exception_ptr failure = std::exchange(failedStep, nullptr)) {
        std::rethrow_exception(failure);
    }
}

int ThreadedRenderManager::WaitForAny(unsigned workers) {
    int finished = 0;
    const auto anyFinished = [&] {
        for (finished = 0; finished < MaxThreadCount; finished++) {
            if ((workers >> finished & 1) != 0 && !DrawThreads[finished].HasTask()) {
                return true;
            }
        }
        return false;
    };
    std::unique_lock lock(_mutex);
    while (!completeEvent.wait_for(lock, kPatience, anyFinished)) {
        // Despite the message the wait goes on. The mutex is let go meanwhile, as the workers need
        // it to report that they are done.
        lock.unlock();
        Log::Warning("Thread wait aborted!");
        // The worker may need a lock that is held by a loading thread, which in turn waits for the main one.
        if (QelPlatform::IsMainThread()) {
            try {
                MainThreadExecution::ExecuteSnippetsOnly();
            } catch (const std::exception&) {
                failedStep = std::current_exception();
            }
        }
        lock.lock();
    }
    // Collecting happens under the mutex and makes the worker free for the next `Start`.
    DrawThreads[finished]._phase = RenderThreadInstance::Phase::Idle;
    return finished;
}

} // namespace sod
