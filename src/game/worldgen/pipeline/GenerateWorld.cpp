/*
 * Turns a seed into a finished world on the calling thread. The seed and the requested flags are
 * first settled into the world's modes, which may replace the seed. Then the configuration, the
 * generator, the random sources and the generation variables are set up in that order, the
 * standard passes are appended and run, and the queued actions follow. The generator and the queue
 * are shared by the whole file, so one generation at a time can use them.
 */
#include "game/worldgen/pipeline/GenerateWorld.h"

#include "base/core/SharedValue.h"
#include "base/random/UnifiedRandom.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/entities/FileMetadata.h"
#include "game/state/DeviceSettings.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/MenuState.h"
#include "game/state/Notifications.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/WorldHooks.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/StartValues.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"
#include "game/worldgen/pipeline/WorldGenerator.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

namespace {

constexpr int kDrunkSeed = 8037419;
constexpr int kAnniversarySeeds[] = {8037418, 8037491};

std::unique_ptr<WorldGenerator> _generator;
std::deque<std::function<void(StructureMap&)>> _postGenActions;

/// A special seed only names a mode, so such a world is made from a fresh one.
int RerollSeed() {
    Main::rand() = UnifiedRandom();
    return Main::rand().Next(999999999);
}

/// Sets the world's modes and returns the seed to generate from.
int SettleModes(int seed) {
    // The screen that shows the progress looks at these.
    WriteShared(remixWorldGen, tempRemixWorldGen);
    WriteShared(tenthAnniversaryWorldGen, tempTenthAnniversaryWorldGen);
    WriteShared(drunkWorldGen, false);
    WriteShared(drunkWorldGenText, false);
    Main::afterPartyOfDoom = false;
    if (seed == kDrunkSeed || everythingWorldGen) {
        WriteShared(Main::drunkWorld, true);
        WriteShared(drunkWorldGen, true);
        WriteShared(drunkWorldGenText, true);
        seed = RerollSeed();
        // The title's clock is running.
        MainThreadExecution::ExecuteOnMainThread([] {
            if (!Main::dayTime) {
                Main::time = 0;
            }
        });
    } else if (std::ranges::count(kAnniversarySeeds, seed) > 0) {
        WriteShared(tenthAnniversaryWorldGen, true);
    }
    // Each requested mode rolls a new seed, and with several the last roll stands. Seed 8037418,
    // for example, switches the anniversary flag on and is then itself replaced here.
    const auto adopt = [&seed](bool& worldFlag, bool requested) {
        WriteShared(worldFlag, requested);
        if (requested) {
            seed = RerollSeed();
        }
    };
    adopt(Main::fedBigOwlsWorld, fedBigOwls);
    adopt(Main::goFlintWorld, goFlintWorldGen);
    adopt(Main::getGoodWorld, getGoodWorldGen);
    adopt(Main::tenthAnniversaryWorld, tenthAnniversaryWorldGen);
    adopt(Main::hungerwildWorld, hungerwildWorldGen);
    adopt(Main::remixWorld, remixWorldGen);
    Main::zenithWorld = everythingWorldGen;
    return seed;
}

void RunPasses(std::shared_ptr<GenerationProgress> progress) {
    // Passes make blocks passable for their own ends. However the run ends, play must find them as they were.
    const ScopeGuard restore([solid = Main::tileSolid] {
        Main::tileSolid = solid;
        noTileActions = false;
        gen = false;
    });
    _generator->GenerateWorld(std::move(progress));
}

} // namespace

void AddGenerationPass(const std::string& name, WorldGenLegacyMethod method) {
    AddGenerationPass(std::make_unique<PassLegacy>(name, std::move(method)));
}

void AddGenerationPass(const std::string& name, double weight, WorldGenLegacyMethod method) {
    AddGenerationPass(std::make_unique<PassLegacy>(name, std::move(method), weight));
}

void AddGenerationPass(std::unique_ptr<GenPass> pass) {
    // The generator exists only once `GenerateWorld` has made it, so passes can be added from then
    // on and not before.
    Deref(_generator).Append(std::move(pass));
}

void QueuePostGenAction(std::function<void(StructureMap&)> action) {
    _postGenActions.push_back(std::move(action));
}

void ConsumePostGenActions(StructureMap& structures) {
    while (!_postGenActions.empty()) {
        // Taken out of the queue before it runs. An action may therefore queue another, which runs
        // in this same loop, and one that throws is not left at the front.
        const auto action = std::move(_postGenActions.front());
        _postGenActions.pop_front();
        action(structures);
    }
}

void GenerateWorld(int seed, std::shared_ptr<GenerationProgress> progress) {
    seed = SettleModes(seed);
    // Runs on a throw as well, so the text flag never outlasts the generation.
    const ScopeGuard soberText([] { WriteShared(drunkWorldGenText, false); });
    Log::Message("Creating world - Seed: {0} Width: {1}, Height: {2}, Evil: {3}, IsExpert: {4}", seed, Main::maxTilesX,
                 Main::maxTilesY, WorldGenParam_Evil, Main::expertMode());
    WriteShared(Main::lockMenuBGChange, true);
    GenVars::configuration = WorldGenConfiguration::FromEmbeddedPath();
    // The hook has to come before the generator is built, which is handed the configuration as the
    // hook left it.
    Hooks::ProcessWorldGenConfig(GenVars::configuration);

    _lastSeed = seed;
    _generator = std::make_unique<WorldGenerator>(seed, GenVars::configuration);
    // Seeded after `SettleModes`, which may have put an unseeded generator into `Main::rand`, and
    // before `ResetGenVars`, which already takes a draw. Another order would make the same seed
    // give different worlds.
    genRand() = UnifiedRandom(seed);
    Main::rand() = UnifiedRandom(seed);
    GenVars::structures = std::make_shared<StructureMap>();
    ResetGenVars();
    if (everythingWorldGen) {
        MainThreadExecution::ExecuteOnMainThread([] { Main::starGame = true; });
    }

    AddStandardPasses();
    // If a pass throws, the queued actions, the metadata and the notification below are all
    // skipped.
    RunPasses(std::move(progress));
    ConsumePostGenActions(*GenVars::structures);
    Main::WorldFileMetadata = std::make_shared<FileMetadata>(FileMetadata::FromCurrentSettings(FileType::World));
    Main::NotifyOfEvent(Main::GameNotificationType::WorldGen);
}

} // namespace sod::WorldGen
