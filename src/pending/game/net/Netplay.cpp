/*
 * Covers the client and server steps of a network session, from start-up through frame updates to
 * disconnecting. Each step calls Pending() and reads no session state, so none relies on another
 * having run.
 */
#include "game/net/Netplay.h"

namespace sod {

void Netplay::SignalDisconnect() {
    Pending();
}

void Netplay::DisconnectClientTransport() {
    Pending();
}

void Netplay::StopBroadCasting() {
    Pending();
}

void Netplay::UpdateClientNet() {
    Pending();
}

void Netplay::ServerLoopUpdateFrame() {
    Pending();
}

void Netplay::ServerUpdateFrame() {
    Pending();
}

void Netplay::Initialize() {
    Pending();
}

void Netplay::StartTcpClient() {
    Pending();
}

void Netplay::AddCurrentServerToRecentList() {
    Pending();
}

void Netplay::ResetSections() {
    Pending();
}

} // namespace sod
