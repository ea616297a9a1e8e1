#pragma once

namespace sod::Netplay {

inline std::atomic<bool> IsServerRunning = false;
/// Asks every network loop to stop.
inline std::atomic<bool> Disconnect = false;

/// Wakes the loops that wait for `Disconnect`.
void SignalDisconnect();
/// Closes the client connection's transport, if it has one.
void DisconnectClientTransport();
void StopBroadCasting();

// The pumps that the frame loop works.
void UpdateClientNet();
void ServerLoopUpdateFrame();
void ServerUpdateFrame();

} // namespace sod::Netplay
