#pragma once

#include "game/net/RemoteClient.h"
#include "game/net/RemoteServer.h"
#include "game/state/WorldSize.h"

namespace sod::Netplay {

inline std::atomic<bool> IsServerRunning = false;
inline std::atomic<bool> LostConnection = false;
/// Asks every network loop to stop.
inline std::atomic<bool> Disconnect = false;

/// The server's connections, by player slot.
inline Array<RemoteClient, 256> Clients;
inline RemoteServer Connection;

/// The section that holds a column of tiles.
inline int GetSectionX(int x) {
    return x / Main::sectionWidth;
}

/// The section that holds a row of tiles.
inline int GetSectionY(int y) {
    return y / Main::sectionHeight;
}

/// Wakes the loops that wait for `Disconnect`.
void SignalDisconnect();
/// Closes the client connection's transport, if it has one.
void DisconnectClientTransport();
void StopBroadCasting();

// The pumps that the frame loop works.
void UpdateClientNet();
void ServerLoopUpdateFrame();
void ServerUpdateFrame();

inline int ListenPort = 7777;
inline std::string ServerPassword;
inline std::string BanFilePath = "banlist.txt";
inline bool SpamCheck = false;
inline bool UseUPNP = true;
void Initialize();
void StartTcpClient();
void AddCurrentServerToRecentList();

/// Has the whole world sent to every client again.
void ResetSections();

} // namespace sod::Netplay
