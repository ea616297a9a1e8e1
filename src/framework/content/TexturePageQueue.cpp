/*
 * Loads queued texture pages one layer at a time, so that a frame is held up only briefly.
 * UpdateAysncLoad works from the front of the queue and hands a page to its callback once its
 * third layer has been dealt with. The queue belongs to the main thread; other threads see only
 * the atomic count.
 */
#include "base/core/Clock.h"
#include "framework/content/ContentManager.h"
#include "framework/platform/QelPlatform.h"

namespace sod {
namespace {

constexpr int kBudgetMilliseconds = 10;

/// A page's colour, alpha and palette layers on their way in.
struct TextureLoadEntry {
    std::array<std::string, 3> paths;
    int page = 0;
    ContentManager::PageCallback Callback;
    std::array<engine::TexturePtr, 3> layers{};
    std::size_t loadedCount = 0;

    /// Loads one layer; true after the last.
    bool Step() {
        // An empty path leaves its layer null but still uses up a step.
        if (!paths[loadedCount].empty()) {
            layers[loadedCount] = ContentManager::LoadEmberResource(paths[loadedCount]);
        }
        return ++loadedCount == layers.size();
    }
};

std::deque<TextureLoadEntry> LoadingAssets;
/// The queue's length, for the loading threads that wait on it.
constinit std::atomic<int> waitingPages = 0;

} // namespace

void ContentManager::LoadEmberTexturePageAsync(std::string color, std::string alpha, std::string palette, int page,
                                               PageCallback callback) {
    if (!QelPlatform::IsMainThread()) {
        Log::Error("Not Main thread");
        return;
    }
    LoadingAssets.push_back({{std::move(color), std::move(alpha), std::move(palette)}, page, std::move(callback)});
    waitingPages++;
}

void ContentManager::UpdateAysncLoad() {
    if (LoadingAssets.empty()) {
        return;
    }
    const Stopwatch spent = Stopwatch::StartNew();
    // The time is checked after a layer, so each call makes progress even if one layer overruns
    // the budget.
    do {
        if (LoadingAssets.front().Step()) {
            // Taken off the queue before the callback: if that throws, no finished entry stays in
            // front to be stepped past its last layer.
            const TextureLoadEntry done = std::move(LoadingAssets.front());
            LoadingAssets.pop_front();
            // Counts down only after the callback, so a count of zero means that every page was
            // delivered.
            const ScopeGuard count([] { waitingPages--; });
            done.Callback(done.layers[0], done.layers[1], done.layers[2], done.page);
        }
    } while (!LoadingAssets.empty() && spent.ElapsedMilliseconds() < kBudgetMilliseconds);
    if (LoadingAssets.empty()) {
        Log::Message("Loaded Texture Assets");
    }
}

bool ContentManager::AsyncLoadStillRequired() {
    return waitingPages > 0;
}

} // namespace sod
