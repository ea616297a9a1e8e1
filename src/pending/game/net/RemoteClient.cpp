/*
 * Describes a remote client as not connected, while section checks and spam updates leave its
 * fields unchanged.
 */
#include "game/net/RemoteClient.h"

namespace sod {

void RemoteClient::CheckSection(int, Vector2, int) {
    Pending();
}

bool RemoteClient::IsConnected() const {
    Pending();
    return {};
}

void RemoteClient::SpamUpdate() {
    Pending();
}

} // namespace sod
