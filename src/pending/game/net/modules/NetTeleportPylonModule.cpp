/*
 * Offers pylon messages as free functions in a namespace. The pylon record is passed by value, so
 * the caller's copy stays unchanged.
 */
#include "game/net/modules/NetTeleportPylonModule.h"

namespace sod::NetTeleportPylonModule {

void Broadcast(SubPacketType, TeleportPylonInfo) {
    Pending();
}

void SendToClient(SubPacketType, TeleportPylonInfo, int) {
    Pending();
}

void SendToServer(SubPacketType, TeleportPylonInfo) {
    Pending();
}

} // namespace sod::NetTeleportPylonModule
