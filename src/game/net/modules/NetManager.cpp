#include "game/net/modules/NetManager.h"

#include "content/ids/MessageID.h"
#include "engine/net/Transport.h"
#include "framework/services/NetMode.h"
#include "game/net/MessageBuffer.h"
#include "game/net/messages/Message.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Netplay.h"
#include "game/state/requests/InterfaceRequests.h"

namespace sod {
namespace {

constexpr int kServer = 256;
/// Where a packet's module id stands, behind the length and the message's id.
constexpr int kIdPosition = 3;

Array<NetModule, static_cast<int>(NetModuleId::Count)> modules{};

} // namespace

NetPacket::NetPacket(NetModuleId id, int largestPayload)
    : _id(id), _buffer(BufferPool::Request(HEADER_SIZE + largestPayload)) {
    Writer().WriteUInt16(0);
    Writer().WriteByte(MessageID::NetModules);
    Writer().WriteUInt16(static_cast<int>(id));
}

NetPacket::~NetPacket() {
    _buffer->Recycle();
}

std::span<const std::uint8_t> NetPacket::Message() const {
    BinaryWriter& writer = Writer();
    const std::int64_t length = writer.Position();
    writer.SetPosition(0);
    writer.WriteUInt16(ToInt(length));
    writer.SetPosition(length);
    return writer.Bytes().first(length);
}

namespace NetManager {

void Register(NetModuleId id, NetModule module) {
    modules[static_cast<int>(id)] = module;
}

void Read(BinaryReader& reader, int userId, int readLength) {
    const int id = reader.ReadUInt16();
    NetRequests::CountReadModuleMessage(id, readLength);
    if (id >= modules.Length() || modules[id].read == nullptr) {
        return;
    }
    const NetModule& module = modules[id];
    const bool isFromClient = Main::NetHost() && userId != Main::myPlayer();
    if (!isFromClient || !module.isForClients) {
        module.read(reader, userId);
    }
}

void SendToClient(const NetPacket& packet, int clientId) {
    if (Main::netMode == Main::kSinglePlayer) {
        if (LoopbackClientSends) {
            SendToServerOrLoopback(packet);
        }
        return;
    }
    const std::span<const std::uint8_t> message = packet.Message();
    NetMessage::bytesAnswered += ToInt(message.size());
    if (clientId != kServer) {
        if (Netplay::Server && !Netplay::Clients[clientId].LocalHost) {
            Netplay::Server->Send(clientId, message);
        }
    } else if (Netplay::Connection.Client && Netplay::Connection.Client->Connected()) {
        Netplay::Connection.Client->Send(message);
    }
    NetRequests::CountSentModuleMessage(static_cast<int>(packet.Id()), ToInt(message.size()));
}

void SendToServer(const NetPacket& packet) {
    SendToClient(packet, kServer);
}

void Broadcast(const NetPacket& packet, int ignoreClient, BroadcastCondition condition) {
    // What all are told counts once.
    const std::uint32_t answered = NetMessage::bytesAnswered + ToInt(packet.Message().size());
    for (int slot = 0; slot < Netplay::MaxConnections; slot++) {
        const RemoteClient& client = Netplay::Clients[slot];
        if (slot != ignoreClient && client.Connected && client.HasAnySection() &&
            (condition == nullptr || condition(slot))) {
            SendToClient(packet, slot);
        }
    }
    NetMessage::bytesAnswered = answered;
}

void BroadcastOrLoopback(const NetPacket& packet) {
    if (Main::NetHost()) {
        Broadcast(packet);
    }
    // A host that plays sees what it tells the others.
    if (Main::LogicHost() && Main::LogicClient()) {
        SendToSelf(packet);
    }
}

void SendToServerOrLoopback(const NetPacket& packet) {
    if (Main::NetClientOnly()) {
        SendToServer(packet);
    } else {
        SendToSelf(packet);
    }
}

void SendToSelf(const NetPacket& packet) {
    const std::span<const std::uint8_t> message = packet.Message();
    BinaryReader reader(message);
    reader.SetPosition(kIdPosition);
    Read(reader, Main::myPlayer(), ToInt(message.size()));
    NetRequests::CountSentModuleMessage(static_cast<int>(packet.Id()), ToInt(message.size()));
}

} // namespace NetManager
namespace NetMessage {
namespace {

void ReadModulePacket(Received& message) {
    NetManager::Read(message, message.sender, kIdPosition + ToInt(message.Remaining()));
}

constexpr MessageKind kMessages[] = {{MessageID::NetModules, Direction::Both, nullptr, ReadModulePacket, Anywhere}};

} // namespace

const Family kModulePackets = kMessages;

} // namespace NetMessage

} // namespace sod
