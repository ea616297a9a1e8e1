// How the menus follow a session that the user has been invited to, or has chosen.
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/TutorialLevel.h"
#include "game/state/WorldInfo.h"
#include "game/worldgen/pipeline/CreateWorld.h"
#include "interface/core/GUIInstance.h"
#include "interface/menus/GUIMainMenu.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/Warnings.h"

namespace sod {
namespace {

bool ShowsNetworkStatus() {
    // The error screen counts as well, so an invitation waits until the player has left it.
    const int mode = Main::menuMode();
    return mode == MenuModes::Status || mode == MenuModes::NetStatus || mode == MenuModes::Error;
}

} // namespace

// Meant to be called again and again. PendingSession is the session wanted and sessionJoining the
// one the menus already follow; a join begins only when the two differ, and while they are equal
// nothing is repeated.
void MPSessionManager::UpdateUI() {
    // Runs at every way out of this method, so the platform is updated even when the early return
    // is taken.
    const ScopeGuard updateService([this] { platformAPI->Update(); });
    if (!LocalUserGameState::Current().StateInitialised) {
        return;
    }
    if (!Main::gameMenu()) {
        if (PendingSession) {
            // A running game is saved and left first. With sessionJoining cleared below, the
            // pending session counts as new once the menu is back, and a later call joins it.
            Main::menuMode() = MenuModes::Status;
            WorldGen::SaveAndQuit();
        }
        sessionJoining = nullptr;
    } else if (!PendingSession) {
        sessionJoining = nullptr;
    } else if (PendingSession != sessionJoining) {
        JoinPendingSession();
    }
}

void MPSessionManager::JoinPendingSession() {
    GUIInstance& gui = Menus::Gui();
    // Returning before sessionJoining is set means that the next update tries again. A raised
    // mismatch popup does not hold the join up, as it is closed below.
    if (ShowsNetworkStatus() && !gui.GUIPlayerAndGameModeMismatch->WarningDisplayed) {
        return;
    }
    if (const ManagedThreadPtr generation = WorldGen::worldGenThread; ThreadManager::IsThreadRunning(generation)) {
        // The join does not go on in this call; a later update comes past here once the thread no
        // longer runs.
        ThreadManager::TerminateThread(generation);
        return;
    }
    gui.GUISettings->ShutdownUI();
    gui.GUIPlayerAndGameModeMismatch->WarningDisplayed = false;
    Main::menuMode() = MenuModes::Title;
    // Set before the menus are entered, because OnPlayerSelected does nothing without it.
    sessionJoining = PendingSession;
    if (sessionJoining->IsOnThisDevice()) {
        gui.GUIMainMenu->JoinAsGuest();
    } else {
        TutorialLevel::Instance().Enabled = false;
        gui.GUIMainMenu->SelectMultiplayer();
    }
}

void MPSessionManager::OnPlayerSelected() {
    if (!sessionJoining) {
        return;
    }
    GUIMultiplayerLobby& lobby = *Menus::Gui().GUIMultiplayerLobby;
    lobby.Shutdown();
    if (sessionJoining->IsOnThisDevice()) {
        // A local join is finished with the invitation here, and the next update clears
        // sessionJoining too. The other two branches leave it pending.
        PendingSession = nullptr;
        const LocalUserGameState& primary = *Deref(UserManagement::PrimaryPlayer).GameState;
        // The guest takes over the primary player's spawn point before entering the world.
        Main::spawnTileX() = primary.spawnTileX;
        Main::spawnTileY() = primary.spawnTileY;
        Main::menuMode() = MenuModes::Status;
        WorldGen::JoinLocalWorld();
    } else if (sessionJoining->GetHost().PlayerId != PlatformUser::CurrentUser().PlayerId) {
        Main::menuMode() = MenuModes::WaitingForHost;
    } else {
        // The session's host is the current user, so there is nobody to wait for and the server is
        // started here.
        lobby.StartNewServer();
    }
}

} // namespace sod
