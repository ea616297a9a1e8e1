// Small protocols of their own, which all travel as one message. Each writes and reads its packets itself.
#pragma once

#include "framework/services/BufferPool.h"

namespace sod {

/// The numbers travel.
enum class NetModuleId : std::uint16_t {
    Liquid,
    Text,
    Ping,
    Ambience,
    Bestiary,
    CreativeUnlocks,
    CreativePowers,
    CreativeUnlocksPlayerReport,
    TeleportPylon,
    Particles,
    CreativePowerPermissions,
    Count
};

/// One packet of a module. Write it whole, and then send it.
class NetPacket {
public:
    /// The length, the message's id and the module's.
    static constexpr int HEADER_SIZE = 5;

    NetPacket(NetModuleId id, int largestPayload);
    /// A packet that begins with what `writeStart` writes.
    template <class WriteStart>
    NetPacket(NetModuleId id, int largestPayload, WriteStart writeStart) : NetPacket(id, largestPayload) {
        writeStart(Writer());
    }
    ~NetPacket();
    NetPacket(const NetPacket&) = delete;
    NetPacket& operator=(const NetPacket&) = delete;

    BinaryWriter& Writer() const { return _buffer->Writer; }
    NetModuleId Id() const { return _id; }
    /// The whole message, with its true length.
    std::span<const std::uint8_t> Message() const;

private:
    NetModuleId _id;
    std::shared_ptr<CachedBuffer> _buffer;
};

struct NetModule {
    /// Takes a packet; `sender` is the client's slot on a host.
    void (*read)(BinaryReader& reader, int sender) = nullptr;
    /// Only a server sends it, so a host takes none from its clients.
    bool isForClients = false;
};

namespace NetManager {

/// Start-up names the reader of each module once.
void Register(NetModuleId id, NetModule module);

/// In single player, what is sent to a client arrives here. For bringing a new split-screen user up to date.
inline bool LoopbackClientSends = false;

using BroadcastCondition = bool (*)(int clientIndex);

/// Hands a packet to its module. The reader stands before the module's id.
void Read(BinaryReader& reader, int userId, int readLength);

void SendToServer(const NetPacket& packet);
void SendToClient(const NetPacket& packet, int clientId);
/// To every client that has received some of the world, and for which the condition, if there is one, holds.
void Broadcast(const NetPacket& packet, int ignoreClient = -1, BroadcastCondition condition = nullptr);
/// Everywhere, this machine included if somebody plays on it. Nothing on a client.
void BroadcastOrLoopback(const NetPacket& packet);
/// To whichever machine decides what happens in the world.
void SendToServerOrLoopback(const NetPacket& packet);
void SendToSelf(const NetPacket& packet);

} // namespace NetManager
} // namespace sod
