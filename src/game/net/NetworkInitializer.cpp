#include "game/net/NetworkInitializer.h"

#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"

namespace sod {

void NetworkInitializer::Load() {
    using NetManager::Register;
    Register(NetModuleId::Liquid, {ModuleReaders::ReadLiquid, true});
    Register(NetModuleId::Text, {ModuleReaders::ReadText});
    Register(NetModuleId::Ping, {ModuleReaders::ReadPing});
    Register(NetModuleId::Ambience, {ModuleReaders::ReadAmbience, true});
    Register(NetModuleId::Bestiary, {ModuleReaders::ReadBestiary, true});
    Register(NetModuleId::CreativeUnlocks, {ModuleReaders::ReadCreativeUnlocks, true});
    Register(NetModuleId::CreativePowers, {ModuleReaders::ReadCreativePower});
    // Nobody has a use for what a research report says.
    Register(NetModuleId::CreativeUnlocksPlayerReport, {[](BinaryReader&, int) {}});
    Register(NetModuleId::TeleportPylon, {ModuleReaders::ReadPylon});
    Register(NetModuleId::Particles, {ModuleReaders::ReadParticles});
    Register(NetModuleId::CreativePowerPermissions, {ModuleReaders::ReadPowerPermission, true});
}

} // namespace sod
