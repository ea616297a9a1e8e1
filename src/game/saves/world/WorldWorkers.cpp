#include "game/saves/world/WorldWorkers.h"

#include "framework/platform/users/LocalUsers.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/GameplayUpdates.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"

namespace sod::WorldWorkers {

void OnMainThreadAs(LocalUser& user, const std::function<void()>& step) {
    MainThreadExecution::ExecuteOnMainThread([&] { Main::RunAs(user, step); });
}

void HoldTheGame() {
    WorldFile::BetweenUpdates([] {
        WorldGen::noMapUpdate = true;
        Main::ToggleGameplayUpdates(false);
    });
}

bool LoadActiveWorld() {
    WorldFile::LoadWorld(Deref(Main::ActiveWorldFileData).IsCloudSave);
    return !WorldGen::loadFailed && WorldGen::loadSuccess;
}

} // namespace sod::WorldWorkers
