#include "game/particles/NetParticlesModule.h"

#include "framework/services/NetMode.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"
#include "game/particles/ParticleOrchestrator.h"

namespace sod {
namespace {

constexpr int kSize = 1 + ParticleOrchestraSettings::SerializationSize;

void Write(const NetPacket& packet, ParticleOrchestraType type, const ParticleOrchestraSettings& settings) {
    packet.Writer().WriteByte(static_cast<int>(type));
    settings.Serialize(packet.Writer());
}

} // namespace

void NetParticlesModule::SendToServer(ParticleOrchestraType type, const ParticleOrchestraSettings& settings) {
    const NetPacket packet(NetModuleId::Particles, kSize);
    Write(packet, type, settings);
    NetManager::SendToServer(packet);
}

void NetParticlesModule::Broadcast(ParticleOrchestraType type, const ParticleOrchestraSettings& settings,
                                   int ignoreClient) {
    const NetPacket packet(NetModuleId::Particles, kSize);
    Write(packet, type, settings);
    NetManager::Broadcast(packet, ignoreClient);
}

void ModuleReaders::ReadParticles(BinaryReader& reader, int sender) {
    const auto type = static_cast<ParticleOrchestraType>(reader.ReadByte());
    ParticleOrchestraSettings settings;
    settings.DeserializeFrom(reader);
    if (!settings.IsFinite()) {
        return;
    }
    if (Main::NetHost()) {
        NetParticlesModule::Broadcast(type, settings, sender);
    }
    ParticleOrchestrator::SpawnParticlesDirect(type, settings);
}

} // namespace sod
