/*
 * Splits lighting work into parts that run at the same time, and has the scene metrics scanned.
 * The calling thread does one part itself, then those it can take back from the workers, and
 * returns only after waiting for the rest. Parts must not write to the same cells, as nothing here
 * locks them.
 */
#include "game/world/light/LightWork.h"

#include "framework/threading/ThreadedRenderManager.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"

namespace sod {

void ShareAmongWorkers(const std::function<void(int part)>& job) {
    constexpr int kWorkers = ThreadedRenderManager::MaxThreadCount;
    ThreadedRenderManager& manager = ThreadedRenderManager::Instance();
    for (int part = 1; part <= kWorkers; ++part) {
        manager.DrawThreads[kWorkers - part].Start([&job, part](RenderThreadInstance&) { job(part); });
    }
    std::exception_ptr failure;
    const auto attempt = [&](int part) {
        try {
            job(part);
        } catch (const std::exception&) {
            // The workers borrow the job, so they are waited for all the same.
            failure = std::current_exception();
        }
    };
    attempt(0);
    // On a busy machine, a frame would wait long for a worker to get its turn.
    for (int part = 1; part <= kWorkers; ++part) {
        if (manager.DrawThreads[kWorkers - part].TakeBack()) {
            attempt(part);
        }
    }
    manager.WaitAndProcess({}, kWorkers);
    // Of several failures on this thread, the last one is passed on.
    if (failure) {
        std::rethrow_exception(failure);
    }
}

void ShareLines(int start, int end, const std::function<void(int start, int end)>& job) {
    constexpr int kFewestToShare = 12;
    if (!Main::sodhavensFixedTiming || end - start < kFewestToShare) {
        job(start, end);
        return;
    }
    // Large enough for four shares to cover the range: 203 lines from 0 give 52, so the parts
    // start at 0, 52, 104 and 156. With 12 lines a share is 4 and the last part is empty, which a
    // job has to bear.
    const int share = (end - start + 1) / 4 + 1;
    ShareAmongWorkers([&](int part) { job(start + part * share, Min(start + (part + 1) * share, end)); });
}

void ScanSceneMetrics(Rectangle area) {
    const Player& player = Main::LocalPlayer();
    // Biomes are judged around the player, wherever the lit area lies.
    Main::sceneMetrics().ScanAndExportToMain({.VisualScanArea = area,
                                              .BiomeScanCenterPositionInWorld = player.Center(),
                                              .ScanOreFinderData = player.accOreFinder});
}

} // namespace sod
