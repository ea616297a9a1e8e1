/*
 * Turns a single-player session into one that others can join. RunDedServ stores the password and
 * the world, then passes OpenToOthers to playWorld. OpenToOthers switches the net mode, starts the
 * server, gives the local player slot 0 and then runs the joining steps for that slot. If the
 * server does not start, the mode goes back to single player and the menu shows the network
 * status.
 */
#include "game/net/HostedGame.h"

#include "app/startup/Startup.h"
#include "framework/runner/Game.h"
#include "framework/services/NetMode.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/net/MessageBuffer.h"
#include "game/net/ServerOptions.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod::Main {
namespace {

/// The host's own player has the first slot, and no connection.
void SeatLocalPlayer() {
    constexpr int kHostSlot = 0;
    // The player is held here and put back after the reset, so the slot ends up with the same
    // player whatever Reset does to it.
    const std::shared_ptr<Player> me = player.Share(kHostSlot);
    RemoteClient& host = Netplay::Clients[kHostSlot];
    host.Reset(true);
    player.Replace(kHostSlot, me);
    host.Name = me->name;
    host.LocalHost = true;
    host.IsActive = true;
    host.State = RemoteClient::kPlaying;
    host.IsAnnouncementCompleted = true;
    NetMessage::buffer[kHostSlot].broadcast = true;
    countsAsHostForGameplay[kHostSlot] = true;
    localPlayerConnected = true;
}

} // namespace

bool OpenToOthers() {
    netMode = kClientHost;
    // This clears localPlayerConnected, so it has to come before SeatLocalPlayer, which sets it
    // again.
    EnableAutoShutdown();
    if (!Netplay::StartServer()) {
        netMode = kSinglePlayer;
        menuMode() = MenuModes::NetStatus;
        return false;
    }
    SeatLocalPlayer();
    BestiaryTracker.OnPlayerJoining(0);
    CreativePowerManager::Instance().SyncThingsToJoiningPlayer(0);
    PylonSystem.OnPlayerJoining(0);
    Deref(instance).EmberServerInitialise();
    return true;
}

void RunDedServ(const std::string& worldPath, const std::string& password) {
    serverBootupInProgress = true;
    Netplay::LostConnection = false;
    Netplay::ServerPassword = password;
    SetWorld(worldPath, false);
    // Only a dedicated server makes a world there. Here the next new one would replace the world that was hosted.
    autoGenFileLocation.clear();
    menuMode() = MenuModes::Status;
    WorldGen::playWorld(OpenToOthers);
}

} // namespace sod::Main
