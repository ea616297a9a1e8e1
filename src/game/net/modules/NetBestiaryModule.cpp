#include "game/bestiary/NetBestiaryModule.h"

#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/NPC.h"
#include "game/items/samples/NPCSamples.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"

namespace sod {
namespace {

enum class BestiaryUnlockType : std::uint8_t { Kill, Sight, Chat };

constexpr int kLargestPacket = 5;

void Send(const NetPacket& packet, std::optional<int> client) {
    client ? NetManager::SendToClient(packet, *client) : NetManager::Broadcast(packet);
}

void WriteSubject(const NetPacket& packet, BestiaryUnlockType type, int npcNetId) {
    packet.Writer().WriteByte(static_cast<int>(type));
    packet.Writer().WriteInt16(npcNetId);
}

void SendUnlock(BestiaryUnlockType type, int npcNetId, std::optional<int> client) {
    const NetPacket packet(NetModuleId::Bestiary, kLargestPacket);
    WriteSubject(packet, type, npcNetId);
    Send(packet, client);
}

} // namespace

void NetBestiaryModule::SendKillCount(int npcNetId, int count, std::optional<int> client) {
    const NetPacket packet(NetModuleId::Bestiary, kLargestPacket);
    WriteSubject(packet, BestiaryUnlockType::Kill, npcNetId);
    packet.Writer().WriteUInt16(Min(count, ToInt(std::numeric_limits<std::uint16_t>::max())));
    Send(packet, client);
}

void NetBestiaryModule::SendSight(int npcNetId, std::optional<int> client) {
    SendUnlock(BestiaryUnlockType::Sight, npcNetId, client);
}

void NetBestiaryModule::SendChat(int npcNetId, std::optional<int> client) {
    SendUnlock(BestiaryUnlockType::Chat, npcNetId, client);
}

void ModuleReaders::ReadBestiary(BinaryReader& reader, int) {
    const auto type = static_cast<BestiaryUnlockType>(reader.ReadByte());
    if (type > BestiaryUnlockType::Chat) {
        return;
    }
    const std::string creditId = ContentSamples::NpcsByNetId.at(reader.ReadInt16()).GetBestiaryCreditId();
    switch (type) {
    case BestiaryUnlockType::Kill:
        Main::BestiaryTracker.Kills.SetKillCountDirectly(creditId, reader.ReadUInt16());
        break;
    case BestiaryUnlockType::Sight:
        Main::BestiaryTracker.Sights.SetWasSeenDirectly(creditId);
        break;
    case BestiaryUnlockType::Chat:
        Main::BestiaryTracker.Chats.SetWasChatWithDirectly(creditId);
        break;
    }
}

} // namespace sod
