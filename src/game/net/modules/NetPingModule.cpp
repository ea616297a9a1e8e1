#include "game/map/NetPingModule.h"

#include "base/utils/BinaryForms.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"
#include "game/state/requests/InterfaceRequests.h"

namespace sod {

void NetPingModule::SendToServer(Vector2 position) {
    constexpr int kSize = 8;
    const NetPacket packet(NetModuleId::Ping, kSize);
    Utils::WriteVector2(packet.Writer(), position);
    NetManager::SendToServer(packet);
}

void ModuleReaders::ReadPing(BinaryReader& reader, int) {
    const Vector2 position = Utils::ReadVector2(reader);
    if (std::isfinite(position.X) && std::isfinite(position.Y)) {
        NetRequests::ShowPing(position);
    }
}

} // namespace sod
