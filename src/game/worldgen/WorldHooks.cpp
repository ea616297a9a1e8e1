#include "game/worldgen/WorldHooks.h"

#include "framework/platform/users/LocalUsers.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/events/MysticLogFairiesEvent.h"
#include "game/state/GameplayUpdates.h"
#include "game/state/LocalUserGameState.h"
#include "game/time/Seasons.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"

namespace sod::WorldGen::Hooks {

namespace {

void OnPlayerEntered(Player& player) {
    if (player.whoAmI != Main::myPlayer()) {
        return;
    }
    // Whoever joins on the same screen comes into a world that runs already. Its clock must not start again.
    if (Main::IsPrimaryUser()) {
        WorldLoaded();
    }
    if (Main::LogicHost()) {
        Main::FixUIScale();
    }
}

} // namespace

void Initialize() {
    Player::Hooks::OnEnterWorld.Add(OnPlayerEntered);
    OnWorldLoad.Add<&MysticLogFairiesEvent::StartWorld>(mysticLogsEvent);
    OnWorldLoad.Add(Main::checkHalloween);
    OnWorldLoad.Add(Main::checkXMas);
}

void WorldLoaded() {
    OnWorldLoad.Raise();
}

void ProcessWorldGenConfig(std::shared_ptr<WorldGenConfiguration>& config) {
    OnWorldGenConfigProcess.Raise(config);
}

} // namespace sod::WorldGen::Hooks
