/*
 * Runs the appended passes in order on the calling thread, publishing a shared progress record
 * while they run and announcing each pass as it ends.
 */
#include "game/worldgen/pipeline/WorldGenerator.h"

#include "base/random/UnifiedRandom.h"
#include "framework/threading/MainThreadExecution.h"
#include "framework/threading/ThreadManager.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"

namespace sod {

void WorldGenerator::Append(std::unique_ptr<GenPass> pass) {
    // The weight is read before the move, which leaves the pointer null.
    _totalLoadWeight += pass->Weight;
    _passes.Add(std::move(pass));
}

void WorldGenerator::GenerateWorld(std::shared_ptr<GenerationProgress> progress) {
    if (!progress) {
        progress = std::make_shared<GenerationProgress>();
    }
    progress->TotalWeight = _totalLoadWeight;
    CurrentGenerationProgress = progress;
    // The guard also clears the published record when a pass or a termination check throws.
    const ScopeGuard forget([] { CurrentGenerationProgress.store(nullptr); });
    MainThreadExecution::ExecuteOnMainThread([&mode = Main::menuMode()] { mode = MenuModes::WorldGenerate; });
    for (const auto& pass : _passes) {
        // Both streams restart here, so a change in how many numbers one pass draws does not shift
        // the results of the next.
        WorldGen::genRand() = UnifiedRandom(_seed);
        Main::rand() = UnifiedRandom(_seed);
        progress->Start(pass->Weight);
        // The stop checks stand between passes, so this loop does not cut a running pass short.
        ThreadManager::CheckThreadTerminiate();
        if (TerminateWorldGen) {
            throw InvalidOperationException("Generation Terminated");
        }
        pass->Apply(*progress, _configuration->GetPassConfiguration(pass->Name));
        progress->End();
        OnPassFinished.Raise(pass->Name);
    }
}

} // namespace sod
