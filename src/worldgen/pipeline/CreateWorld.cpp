/*
 * Creates a world on a worker thread: the old world is cleared, the new one is generated and
 * saved, and the menu goes back to the world list. CreateNewWorld raises the flags, seeds the
 * random generator and starts the worker. worldGenCallback runs on that worker and lowers the
 * flags when the work ends, whether it succeeded or threw a standard exception. Such an exception
 * is logged, and the menu reacts to it if the progress is still on screen.
 */
#include "worldgen/pipeline/CreateWorld.h"

#include <latch>

#include "common/random/UnifiedRandom.h"
#include "content/localization/Language.h"
#include "features/audio/SoundEngine.h"
#include "framework/threading/MainThreadExecution.h"
#include "framework/threading/ThreadManager.h"
#include "game/loop/Menu.h"
#include "game/settings/SaveLists.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "gui/core/GUIInstance.h"
#include "gui/menus/GUIWorldSelectMenu.h"
#include "io/world/WorldFile.h"
#include "io/world/WorldFileData.h"
#include "platform/PlatformFamilies.h"
#include "platform/users/LocalUser.h"
#include "platform/users/UserManagement.h"
#include "worldgen/WorldGenFlags.h"
#include "worldgen/generation/Cells.h"
#include "worldgen/pipeline/ClearWorld.h"
#include "worldgen/pipeline/GenerateWorld.h"
#include "worldgen/pipeline/GenerationProgress.h"
#include "worldgen/pipeline/WorldGenerator.h"

namespace sod::WorldGen {

namespace {

// Asked again when the work ends, because the player may have left the screen meanwhile; the menu
// is then left as it is.
bool IsWatchingProgress() {
    return Cells::Among(Main::menuMode(), MenuModes::Status, MenuModes::WorldGenerate);
}

void MakeAndSave(std::shared_ptr<GenerationProgress> progress) {
    // Holds a reference of its own, so the data stays alive for the whole run even if another
    // world becomes the active one.
    const std::shared_ptr<WorldFileData> world = Main::ActiveWorldFileData;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    clearWorld();
    ThreadManager::CheckThreadTerminiate();
    GenerateWorld(world->Seed, std::move(progress));
    // A stop is looked for again after the long generation and before anything is written to disk.
    ThreadManager::CheckThreadTerminiate();
    WorldFile::SaveWorld(world->IsCloudSave, true);
    if (IsWatchingProgress()) {
        // This call has to finish before the function goes on, because the lambda refers to the
        // local `world`. The list is reloaded first, so that the new world is there to be
        // selected.
        MainThreadExecution::ExecuteOnMainThread([&world] {
            Main::LoadWorlds();
            Deref(GUIInstance::Active).GUIWorldSelectMenu->SelectAndHighlight(*world);
        });
        Main::menuMode() = MenuModes::WorldSelect;
    }
    SoundEngine::PlaySound(SoundID::MenuOpen);
}

/// Takes the progress screen down, and tells the player unless the stop was asked for.
void ReportFailure(const std::exception& failure) {
    Log::Error("The world could not be created: {}", failure.what());
    if (!IsWatchingProgress()) {
        return;
    }
    Main::menuMode() = MenuModes::WorldSelect;
    if (WorldGenerator::TerminateWorldGen || ThreadManager::CurrentStopToken().stop_requested()) {
        return;
    }
    Main::statusText = Language::GetTextValue("WorldGeneration.Failed", failure.what());
    GUIWorldSelectMenu::ShowsStatusText = true;
}

} // namespace

void CreateNewWorld(std::shared_ptr<GenerationProgress> progress) {
    // Both flags are raised before the worker exists. Raised later, they could undo the clearing
    // done by a worker that had already finished.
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
    // The latch is shared because this function can return while the worker is still leaving
    // wait().
    stored->count_down();
}

void worldGenCallback(std::shared_ptr<GenerationProgress> progress) {
    if (UserManagement::PrimaryPlayer != nullptr) {
        UserManagement::PrimaryPlayer->LoadThreadstate();
    }
    // Declared outside the try block, so it runs after a failure has been reported. The handle is
    // cleared before the flags are lowered.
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
