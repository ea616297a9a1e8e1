#include "game/map/NetPingModule.h"

#include "base/utils/BinaryForms.h"
#include "framework/services/NetMode.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"
#include "game/state/requests/InterfaceRequests.h"

namespace sod {
namespace {

/// To the server, or from there to all guests but the one who set it.
void Send(Vector2 position, int setter) {
    constexpr int kSize = 8;
    const NetPacket packet(NetModuleId::Ping, kSize);
    Utils::WriteVector2(packet.Writer(), position);
    if (Main::NetHost()) {
        NetManager::Broadcast(packet, setter);
    } else {
        NetManager::SendToServer(packet);
    }
}

} // namespace

void NetPingModule::SendToOthers(Vector2 position) {
    constexpr int kNoGuest = -1;
    Send(position, kNoGuest);
}

void ModuleReaders::ReadPing(BinaryReader& reader, int sender) {
    const Vector2 position = Utils::ReadVector2(reader);
    if (!std::isfinite(position.X) || !std::isfinite(position.Y)) {
        return;
    }
    if (Main::NetHost()) {
        Send(position, sender);
    }
    NetRequests::ShowPing(position);
}

} // namespace sod
