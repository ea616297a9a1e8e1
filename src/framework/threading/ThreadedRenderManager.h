#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>

#include "framework/graphics/TileBatch.h"
#include "framework/threading/ThreadManager.h"

namespace sod {

class LocalUserGameState;
class ThreadedRenderManager;

/// The tile entities and chests that a band of tiles was found to show, by their position.
struct FoundTileEntities {
    using Positions = OrderedMap<Point, int>;

    void Clear();

    Positions displayDollTileEntityPositions;
    Positions hatRackTileEntityPositions;
    Positions trainingDummyTileEntityPositions;
    Positions itemFrameTileEntityPositions;
    Positions foodPlatterTileEntityPositions;
    Positions weaponRackTileEntityPositions;
    Positions chestPositions;
};

/// One render worker, with batches of its own. The thread that draws begins the batches, starts a task that queues
/// sprites in them, waits through the manager, then ends and flushes them; in between it leaves them alone.
class RenderThreadInstance {
public:
    /// A slice of the tiles, the walls, a background layer or the light. It holds its arguments by value, and first
    /// points its renderer's per-thread draw information at the worker's batches.
    using DrawTask = std::function<void(RenderThreadInstance& worker)>;

    /// Returns at once. The task runs with the calling thread's user; if it throws, that is logged and it counts as
    /// done.
    void Start(DrawTask task);
    /// Forgets the task if the worker has not begun it, as on a busy machine. The caller then does without.
    bool TakeBack();

    /// Made on first use, so that work on light alone needs no graphics device.
    SpriteBatch& spriteBatch() { return OnCurrentDevice(_spriteBatch); }
    SpriteBatch& spriteBatch2() { return OnCurrentDevice(_spriteBatch2); }
    TileBatch& tileBatch() { return OnCurrentDevice(_tileBatch); }

    /// Emptied at the start of every task.
    FoundTileEntities found;

private:
    friend class ThreadedRenderManager;

    enum class Phase { Idle, Called, Busy, Complete };

    template <class Batch>
    static Batch& OnCurrentDevice(std::unique_ptr<Batch>& batch) {
        if (!batch || batch->graphicsDevice != CurrentDevice()) {
            batch = std::make_unique<Batch>(CurrentDevice());
        }
        return *batch;
    }
    static GraphicsDevice* CurrentDevice();

    bool HasTask() const { return _phase == Phase::Called || _phase == Phase::Busy; }
    void DrawThread();
    void RunTask();

    ThreadedRenderManager* _manager = nullptr;
    ManagedThreadPtr ThreadHandle;
    std::condition_variable_any startEvent;
    // The next two belong to the manager's mutex; the two after them to whoever the phase says.
    Phase _phase = Phase::Idle;
    bool _stopped = false;
    DrawTask _task;
    LocalUserGameState* state = nullptr;
    std::unique_ptr<SpriteBatch> _spriteBatch;
    std::unique_ptr<SpriteBatch> _spriteBatch2;
    std::unique_ptr<TileBatch> _tileBatch;
};

/// The three workers among which an expensive step of a frame is split. One thread at a time hands out and waits.
class ThreadedRenderManager {
public:
    using BatchProcessCallback = std::function<void(int workerIndex)>;

    /// A rectangle of tiles; the last row and column are the first beyond it.
    struct TileBand {
        int firstX;
        int firstY;
        int lastX;
        int lastY;

        bool operator==(const TileBand&) const = default;
    };

    static constexpr int MaxThreadCount = 3;
    /// The workers that tiles and walls use beside the calling thread.
    static inline int PrefferedThreadCount = 1;

    /// Starts the workers on first use.
    static ThreadedRenderManager& Instance();
    /// Lets the tasks in progress finish and forgets them, for when their caller has failed before waiting.
    static void AbandonTasks();
    /// One of `count` bands of rows; the last takes the remainder.
    static TileBand GetTilePartition(int index, int count, int firstX, int firstY, int lastX, int lastY);

    ThreadedRenderManager();
    ~ThreadedRenderManager();

    /// Waits for workers 0 to `threadCount - 1`, calling back for each as it finishes. The callback may be empty.
    void WaitAndProcess(const BatchProcessCallback& callback, int threadCount) { Wait(callback, threadCount, false); }
    /// The same, in the order of their indices.
    void WaitAndProcessInOrder(const BatchProcessCallback& callback, int threadCount) {
        Wait(callback, threadCount, true);
    }

    Array<RenderThreadInstance, MaxThreadCount> DrawThreads;

private:
    friend class RenderThreadInstance;

    void Wait(const BatchProcessCallback& callback, int threadCount, bool inOrder);
    /// Waits until one of the workers, given as bits, is not busy, and makes it idle.
    int WaitForAny(unsigned workers);

    std::mutex _mutex;
    std::condition_variable completeEvent;
};

} // namespace sod
