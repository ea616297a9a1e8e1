#include "game/worldgen/pipeline/CreateWorld.h"

#include <latch>

#include "base/random/UnifiedRandom.h"
#include "base/utils/AnyOf.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/threading/MainThreadExecution.h"
#include "framework/threading/ThreadManager.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/SaveLists.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/requests/WorldRequests.h"
#include "game/world/tiles/Cells.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenerator.h"

namespace sod::WorldGen {

namespace {

bool IsWatchingProgress() {
    return IsAnyOf(Main::menuMode(), {MenuModes::Status, MenuModes::WorldGenerate});
}

void MakeAndSave(std::shared_ptr<GenerationProgress> progress) {
    const std::shared_ptr<WorldFileData> world = Main::ActiveWorldFileData;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    clearWorld();
    ThreadManager::CheckThreadTerminiate();
    GenerateWorld(world->Seed, std::move(progress));
    ThreadManager::CheckThreadTerminiate();
    WorldFile::SaveWorld(world->IsCloudSave, true);
    if (IsWatchingProgress()) {
        MainThreadExecution::ExecuteOnMainThread([&world, &mode = Main::menuMode()] {
            Main::LoadWorlds();
            GUIWorldRequests::ShowInWorldList(*world);
            mode = MenuModes::WorldSelect;
        });
    }
    SoundEngine::PlaySound(SoundID::MenuOpen);
}

/// Takes the progress screen down, and tells the player unless the stop was asked for.
void ReportFailure(const std::exception& failure) {
    Log::Error("The world could not be created: {}", failure.what());
    if (!IsWatchingProgress()) {
        return;
    }
    const bool wanted = WorldGenerator::TerminateWorldGen || ThreadManager::CurrentStopToken().stop_requested();
    MainThreadExecution::ExecuteOnMainThread([&, &mode = Main::menuMode()] {
        mode = MenuModes::WorldSelect;
        if (!wanted) {
            Main::statusText = Language::GetTextValue("WorldGeneration.Failed", failure.what());
            GUIWorldRequests::ShowStatusInWorldList();
        }
    });
}

} // namespace

void CreateNewWorld(std::shared_ptr<GenerationProgress> progress) {
    generatingWorld = true;
    Main::rand() = UnifiedRandom(Main::ActiveWorldFileData->Seed);
    gen = true;
    // The worker forgets its handle when it ends, so it must not start before the handle is stored.
    const auto stored = std::make_shared<std::latch>(1);
    worldGenThread = ThreadManager::RunForUserCritical(
        [progress, stored] {
            stored->wait();
            worldGenCallback(progress);
        },
        LocalUser::Active);
    stored->count_down();
}

void worldGenCallback(std::shared_ptr<GenerationProgress> progress) {
    if (UserManagement::PrimaryPlayer != nullptr) {
        UserManagement::PrimaryPlayer->LoadThreadstate();
    }
    const ScopeGuard finish([] {
        QelPlatform::Switch::SetCPUBoostMode(false);
        worldGenThread.store(nullptr);
        gen = false;
        generatingWorld = false;
    });
    try {
        QelPlatform::Switch::SetCPUBoostMode(true);
        MakeAndSave(std::move(progress));
    } catch (const std::exception& failure) {
        ReportFailure(failure);
    }
}

} // namespace sod::WorldGen
