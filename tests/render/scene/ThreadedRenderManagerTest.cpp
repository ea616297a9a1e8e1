/*
 * Sets workers to tasks that wait for each other, fail or come late, and checks that the main
 * thread's wait still ends with the work done. Latches force the awkward order of events, so the
 * outcome doesn't hang on timing. The tasks refer to local variables of the test, which is why a
 * wait has to outlast them even when it ends in an exception.
 */
#include "framework/threading/ThreadedRenderManager.h"

#include <latch>

#include "framework/graphics/SpriteBatchItem.h"
#include "framework/threading/MainThreadExecution.h"
#include "support/DrawingStage.h"

namespace sod {
namespace {

using testing::ElementsAre;

TEST(ThreadedRenderManagerTest, TheLastBandTakesTheRemainder) {
    using Band = ThreadedRenderManager::TileBand;
    // 100 rows in 3 bands give 33 each: the middle one runs from 33 to 66, and the last takes 34,
    // from 66 to 100. With 1 row for 2 bands the share is 0, so the first band is empty, from 10
    // to 10.
    EXPECT_EQ(ThreadedRenderManager::GetTilePartition(1, 3, 5, 0, 9, 100), (Band{5, 33, 9, 66}));
    EXPECT_EQ(ThreadedRenderManager::GetTilePartition(2, 3, 5, 0, 9, 100), (Band{5, 66, 9, 100}));
    EXPECT_EQ(ThreadedRenderManager::GetTilePartition(0, 2, 5, 10, 9, 11), (Band{5, 10, 9, 10}));
}

TEST(ThreadedRenderManagerTest, CallsBackAsWorkersFinishAndSurvivesAFailure) {
    ThreadedRenderManager manager;
    Log::Capture log;
    std::latch secondSeen(1);
    // Worker 0 can't finish until the callback for worker 1 has run. Waiting for the workers by
    // index would hang here.
    manager.DrawThreads[0].Start([&](auto&) { secondSeen.wait(); });
    manager.DrawThreads[1].Start([](auto&) { throw Exception("torn tile"); });
    std::vector<int> order;
    manager.WaitAndProcess(
        [&](int worker) {
            order.push_back(worker);
            if (worker == 1) {
                secondSeen.count_down();
            }
        },
        2);
    // The worker that threw still gets its callback, and its message goes to the log instead of
    // stopping the frame.
    EXPECT_THAT(order, ElementsAre(1, 0));
    EXPECT_THAT(log.Errors(), ElementsAre("torn tile"));
}

TEST(ThreadedRenderManagerTest, WorkersDrawInOrderUntouchedByTheMainThreadsSettings) {
    DrawingStage stage;
    ThreadedRenderManager manager;
    const auto texture = DrawingStage::Solid(1, 1);
    // Halves colours on the main thread. The workers must not see it, so their white stays at 255
    // in the last check.
    const ScopedValue dimmed(SpriteBatchItem::ColourScale, 0.5f);
    Main::screenPosition().X = 7;
    stage.Frame([&] {
        for (int index = 0; index < 3; index++) {
            manager.DrawThreads[index].spriteBatch().Begin();
            manager.DrawThreads[index].Start([&, index](RenderThreadInstance& worker) {
                // Worker 0 has 3000 sprites, the next 2000 and the last 1000, so the first is
                // likely to finish last. The pictures must come out by index all the same.
                for (int i = 0; i < 1000 * (3 - index); i++) {
                    worker.spriteBatch().Draw(texture, Vector2(Main::screenPosition().X, index), Color::White);
                }
            });
        }
        manager.WaitAndProcessInOrder(
            [&](int index) {
                // The batch is closed and sent from the callback, once its worker has stopped
                // adding to it.
                manager.DrawThreads[index].spriteBatch().End();
                manager.DrawThreads[index].spriteBatch().Flush();
            },
            3);
    });
    const std::vector<DrawnQuad> quads = DrawingStage::Quads();
    ASSERT_EQ(quads.size(), 6000u);
    // Each worker draws at a Y equal to its index, so sorted Y values prove that no worker's
    // sprites got ahead of an earlier one's.
    EXPECT_TRUE(std::ranges::is_sorted(quads, {}, [](const DrawnQuad& quad) { return quad.TopLeft().Y; }));
    EXPECT_EQ(quads[0].TopLeft().X, 7);
    EXPECT_EQ(quads[0].corners[0].color[0], 255);
}

TEST(ThreadedRenderManagerTest, AWorkerStuckBehindALoadingThreadDoesNotHangTheFrame) {
    ThreadedRenderManager manager;
    std::mutex assets;
    std::latch loading(1);
    const std::jthread loader([&] {
        const std::lock_guard lock(assets);
        loading.count_down();
        // Closes a circle: the loader holds the lock and waits for the main thread, the worker
        // waits for the lock, and the main thread waits for the worker. It opens because the main
        // thread runs such requests while it waits.
        MainThreadExecution::ExecuteOnMainThread([] {});
    });
    // Makes sure that the loader has the lock before the worker asks for it.
    loading.wait();
    bool drawn = false;
    manager.DrawThreads[0].Start([&](auto&) {
        const std::lock_guard lock(assets);
        drawn = true;
    });
    manager.WaitAndProcess({}, 1);
    EXPECT_TRUE(drawn);
}

TEST(ThreadedRenderManagerTest, AStepThatFailsMeanwhileLetsTheWorkersFinishFirst) {
    ThreadedRenderManager manager;
    std::latch failed(1);
    const std::jthread loader([&] {
        // The failure reaches both sides: the thread that asked for the step, and the main thread
        // that ran it during its wait.
        EXPECT_THROW(MainThreadExecution::ExecuteOnMainThread([] { throw Exception("torn page"); }), Exception);
        failed.count_down();
    });
    bool drawn = false;
    manager.DrawThreads[0].Start([&](auto&) {
        // Holds the worker back until the step has failed. A wait that left at once with the
        // exception would find nothing drawn.
        failed.wait();
        drawn = true;
    });
    EXPECT_THROW(manager.WaitAndProcess({}, 1), Exception);
    EXPECT_TRUE(drawn);
    // The failure must not linger: the next wait, for no workers, has to return normally.
    manager.WaitAndProcess({}, 0);
}

TEST(ThreadedRenderManagerTest, WorkersStopAtQuitAndLateTasksStillRun) {
    ThreadedRenderManager manager;
    ThreadManager::TerminateAll();
    ASSERT_TRUE(ThreadManager::WaitForAll(30));
    bool drawn = false;
    // The threads have ended by now, but a task handed over afterwards must still be carried out,
    // or the wait for it would not end.
    manager.DrawThreads[0].Start([&](auto&) { drawn = true; });
    manager.WaitAndProcess({}, 1);
    EXPECT_TRUE(drawn);
}

} // namespace
} // namespace sod
