#include "game/creative/NetCreativeModules.h"

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/LocalResearch.h"
#include "game/items/samples/ItemNames.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"

namespace sod {
namespace {

/// Lets each local user whom a packet concerns read it from here on. Every user has powers of their own.
template <class Action>
void ForEachUser(BinaryReader& reader, int specificPlayer, Action action) {
    const std::int64_t start = reader.Position();
    for (int index = 0; index < UserManagement::LocalUsers.Count(); index++) {
        LocalUserGameState& state = *UserManagement::LocalUsers[index]->GameState;
        if (specificPlayer != -1 && state.myPlayer != specificPlayer) {
            continue;
        }
        const UserStateScope current(state);
        reader.SetPosition(start);
        action();
    }
}

} // namespace

NetPacket NetCreativePowersModule::PreparePacket(std::uint16_t powerId, int specificInfoBytesInPacketCount,
                                                 const std::function<void(BinaryWriter&)>& writeRest) {
    return {NetModuleId::CreativePowers, specificInfoBytesInPacketCount + 2, [&](BinaryWriter& writer) {
                writer.WriteUInt16(powerId);
                if (writeRest) {
                    writeRest(writer);
                }
            }};
}

NetPacket NetCreativePowerPermissionsModule::SerializeCurrentPowerPermissionLevel(std::uint16_t powerId,
                                                                                  PowerPermissionLevel level) {
    constexpr int kSize = 4;
    return {NetModuleId::CreativePowerPermissions, kSize, [powerId, level](BinaryWriter& writer) {
                writer.WriteByte(0);
                writer.WriteUInt16(powerId);
                writer.WriteByte(static_cast<int>(level));
            }};
}

void NetCreativeUnlocksPlayerReportModule::SendSacrificeRequest(int itemId, int amount) {
    constexpr int kSize = 5;
    const NetPacket packet(NetModuleId::CreativeUnlocksPlayerReport, kSize);
    packet.Writer().WriteByte(0);
    packet.Writer().WriteUInt16(itemId);
    packet.Writer().WriteUInt16(amount);
    NetManager::SendToServerOrLoopback(packet);
}

void ModuleReaders::ReadCreativePower(BinaryReader& reader, int sender) {
    const int id = reader.ReadUInt16();
    ForEachUser(reader, NetCreativePowersModule::specificPlrDeserialise, [&] {
        if (ICreativePower* power = CreativePowerManager::Instance().TryGetPower(id)) {
            power->DeserializeNetMessage(reader, sender);
        }
    });
}

void ModuleReaders::ReadPowerPermission(BinaryReader& reader, int) {
    if (reader.ReadByte() != 0) {
        return;
    }
    ForEachUser(reader, NetCreativePowerPermissionsModule::specificPlrDeserialise, [&reader] {
        const int id = reader.ReadUInt16();
        const int level = reader.ReadByte();
        ICreativePower* power = CreativePowerManager::Instance().TryGetPower(id);
        if (power != nullptr && !Main::NetHost() &&
            level <= static_cast<int>(PowerPermissionLevel::CanBeChangedByEveryone)) {
            power->CurrentPermissionLevel = static_cast<PowerPermissionLevel>(level);
        }
    });
}

void ModuleReaders::ReadCreativeUnlocks(BinaryReader& reader, int) {
    const int netId = reader.ReadInt16();
    const int count = reader.ReadUInt16();
    if (const auto name = ContentSamples::ItemPersistentIdsByNetIds.find(netId);
        name != ContentSamples::ItemPersistentIdsByNetIds.end()) {
        ItemsSacrificedUnlocksTracker& research = Main::LocalPlayerCreativeTracker().ItemSacrifices;
        // What a character has researched is its own, unless the server keeps it.
        if (Main::ServerSideCharacter || count > research.GetSacrificeCount(netId)) {
            research.SetSacrificeCountDirectly(name->second, count);
        }
    }
}

} // namespace sod
