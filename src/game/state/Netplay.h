// The connections of a network game, and the state that both of its sides share. Main thread only, unless noted.
#pragma once

#include "base/core/GameEvent.h"
#include "game/state/RemoteClient.h"
#include "game/state/RemoteServer.h"
#include "game/state/WorldSize.h"

namespace sod::Wickline {
class Server;
}

namespace sod::Netplay {

inline constexpr int MaxConnections = 256;

// Any thread.
inline std::atomic<bool> IsServerRunning = false;
inline std::atomic<bool> LostConnection = false;
/// Asks both the server and the client's connection to end, which they do in the next frame.
inline std::atomic<bool> Disconnect = false;

/// The server's connections, by player slot.
inline Array<RemoteClient, MaxConnections> Clients;
inline RemoteServer Connection;
/// The server's transport; null until a game has been hosted.
inline std::shared_ptr<Wickline::Server> Server;
/// Somebody was connected at the last pass over the slots.
inline bool HasClients = false;

/// The port to listen on, or to connect to.
inline int ListenPort = 7777;
/// The host that a client connects to.
inline std::string ServerIPText;
/// What clients must give, or what a client will. Empty for none.
inline std::string ServerPassword;
inline std::string BanFilePath = "banlist.txt";
inline bool SpamCheck = false;
/// Kept for the settings that name it; nothing opens ports on a router.
inline bool UseUPNP = true;

/// The section that holds a column of tiles.
inline int GetSectionX(int x) {
    return x / Main::sectionWidth;
}

/// The section that holds a row of tiles.
inline int GetSectionY(int y) {
    return y / Main::sectionHeight;
}

void Initialize();

// Hosting.
/// Opens the loaded world to others. Any thread, while the frames go on. False, with a status text that says why, when
/// the port is taken.
bool StartServer();
/// Drops everybody and stops listening.
void StopServer();
/// Adds a player's address to the list of those who may not join.
void AddBan(int plr);
bool IsBanned(const std::string& address);
/// Has the whole world sent to every client again.
void ResetSections();
/// The players in the game.
int CountPlayers();
/// Whether there is no place for a client. There always is for those on the server's own device.
bool IsFullFor(int slot);
/// This device's name, as the list of local games shows it.
std::string HostDisplayName();
/// Makes the game known on the local network, from now on.
void StartBroadCasting();
/// Once a tick: sends the next announcement when it is due.
void AnnounceGame();
void StopBroadCasting();

// Joining.
/// False for an empty address.
bool SetRemoteIP(const std::string& remoteAddress);
/// Also for the form that asks for an address, which offers it again if the join fails. The address may name a port, as
/// in "203.0.113.7:7778". False for an empty one.
bool ChooseServer(const std::string& address, int usualPort);
/// Begins to join the game at `ServerIPText` and `ListenPort`. `Main::statusText` tells how it goes.
void StartTcpClient();
/// Sends what is queued, and closes the client's connection, if it has one.
void DisconnectClientTransport();
/// Raised when a joined game has ended here.
inline GameEvent<> OnDisconnect;

/// `Disconnect` is looked at every frame, so there is nobody to wake.
inline void SignalDisconnect() {}

// The pumps that the frame loop works. The first runs in every frame.
void UpdateClientNet();
void ServerLoopUpdateFrame();
void ServerUpdateFrame();

// The servers that were joined last.
void AddCurrentServerToRecentList();
/// The world that was joined is hard by now. It stays so, whatever its server says: the list is not written each time.
void NoteHardWorld();
void deleteDedicatedServer(const std::string& ip, int port);

} // namespace sod::Netplay
