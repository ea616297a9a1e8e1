#include "game/sky/NetAmbienceModule.h"

#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"
#include "game/state/requests/InterfaceRequests.h"

namespace sod {

void NetAmbienceModule::Broadcast(int player, SkyEntityType type) {
    constexpr int kSize = 6;
    const NetPacket packet(NetModuleId::Ambience, kSize);
    packet.Writer().WriteByte(player);
    packet.Writer().WriteInt32(Main::rand().Next());
    packet.Writer().WriteByte(static_cast<int>(type));
    NetManager::BroadcastOrLoopback(packet);
}

void ModuleReaders::ReadAmbience(BinaryReader& reader, int) {
    const int player = reader.ReadByte();
    const int seed = reader.ReadInt32();
    const auto type = static_cast<SkyEntityType>(reader.ReadByte());
    if (!Main::remixWorld) {
        NetRequests::SpawnSkyEntity(player, type, seed);
    }
}

} // namespace sod
