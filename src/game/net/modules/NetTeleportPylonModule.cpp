#include "game/world/tileentities/NetTeleportPylonModule.h"

#include "framework/services/NetMode.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod {
namespace {

constexpr int kSize = 6;

void Write(const NetPacket& packet, NetTeleportPylonModule::SubPacketType type, TeleportPylonInfo info) {
    packet.Writer().WriteByte(static_cast<int>(type));
    packet.Writer().WriteInt16(info.PositionInTiles.X);
    packet.Writer().WriteInt16(info.PositionInTiles.Y);
    packet.Writer().WriteByte(static_cast<int>(info.TypeOfPylon));
}

} // namespace

void NetTeleportPylonModule::Broadcast(SubPacketType type, TeleportPylonInfo info) {
    const NetPacket packet(NetModuleId::TeleportPylon, kSize);
    Write(packet, type, info);
    NetManager::Broadcast(packet);
}

void NetTeleportPylonModule::SendToClient(SubPacketType type, TeleportPylonInfo info, int playerIndex) {
    const NetPacket packet(NetModuleId::TeleportPylon, kSize);
    Write(packet, type, info);
    NetManager::SendToClient(packet, playerIndex);
}

void NetTeleportPylonModule::SendToServer(SubPacketType type, TeleportPylonInfo info) {
    const NetPacket packet(NetModuleId::TeleportPylon, kSize);
    Write(packet, type, info);
    NetManager::SendToServerOrLoopback(packet);
}

void ModuleReaders::ReadPylon(BinaryReader& reader, int sender) {
    using enum NetTeleportPylonModule::SubPacketType;
    const auto type = static_cast<NetTeleportPylonModule::SubPacketType>(reader.ReadByte());
    TeleportPylonInfo info;
    info.PositionInTiles.X = reader.ReadInt16();
    info.PositionInTiles.Y = reader.ReadInt16();
    const int kind = reader.ReadByte();
    if (kind >= static_cast<int>(TeleportPylonType::Count)) {
        return;
    }
    info.TypeOfPylon = static_cast<TeleportPylonType>(kind);
    if (type == PlayerRequestsTeleport) {
        Main::PylonSystem.HandleTeleportRequest(info, sender);
    } else if (Main::NetHost()) {
        // The list is the server's own.
        return;
    } else if (type == PylonWasAdded) {
        Main::PylonSystem.AddForClient(info);
    } else if (type == PylonWasRemoved) {
        Main::PylonSystem.RemoveForClient(info);
    }
}

} // namespace sod
