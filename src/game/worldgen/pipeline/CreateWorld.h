#pragma once

#include "framework/threading/ThreadManager.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

/// The thread that is creating a world, or null.
inline std::atomic<ManagedThreadPtr> worldGenThread;

/// Starts making the active world on a worker and returns at once. Main thread only.
void CreateNewWorld(std::shared_ptr<GenerationProgress> progress = nullptr);
/// The worker's body: clears, generates and saves, then returns to the list of worlds. A failure is reported there.
void worldGenCallback(std::shared_ptr<GenerationProgress> progress);

} // namespace sod::WorldGen
