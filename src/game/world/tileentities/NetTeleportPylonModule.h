// The list of pylons, and requests to travel between them, on the wire.
#pragma once

#include "game/world/tileentities/TeleportPylonInfo.h"

namespace sod::NetTeleportPylonModule {

enum class SubPacketType : std::uint8_t { PylonWasAdded, PylonWasRemoved, PlayerRequestsTeleport };

void Broadcast(SubPacketType type, TeleportPylonInfo info);
void SendToClient(SubPacketType type, TeleportPylonInfo info, int playerIndex);
void SendToServer(SubPacketType type, TeleportPylonInfo info);

} // namespace sod::NetTeleportPylonModule
