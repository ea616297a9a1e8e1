// Players and creatures that are suddenly elsewhere.
#include "game/state/messages/Teleports.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/net/messages/Message.h"
#include "game/state/Netplay.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"

namespace sod::NetMessage {
namespace {

constexpr int kPortalStyle = 4;

void WriteTeleport(BinaryWriter& writer, const Teleport& teleport) {
    const bool hasExtra = teleport.extra != 0;
    const int traveller = static_cast<int>(teleport.traveller);
    writer.WriteByte(BitsByte((traveller & 1) != 0, (traveller & 2) != 0, teleport.staysInPlace, hasExtra));
    writer.WriteInt16(teleport.index);
    Utils::WriteVector2(writer, teleport.place);
    writer.WriteByte(teleport.style);
    if (hasExtra) {
        writer.WriteInt32(teleport.extra);
    }
}

bool IsInWorld(Vector2 place) {
    return place.X >= 0 && place.Y >= 0 && place.X < ToFloat(Main::maxTilesX * kTileSize) &&
           place.Y < ToFloat(Main::maxTilesY * kTileSize);
}

Teleport ReceiveTeleport(Received& message) {
    Teleport teleport{};
    const BitsByte flags = message.ReadByte();
    teleport.traveller = static_cast<Traveller>(flags.value & 3);
    teleport.staysInPlace = flags[2];
    teleport.index = message.ReadInt16();
    teleport.place = message.ReadPosition();
    teleport.style = message.ReadByte();
    if (flags[3]) {
        teleport.extra = message.ReadInt32();
    }
    Require(IsInWorld(teleport.place), "a journey out of the world");
    return teleport;
}

void AnnounceVisit(int visitor) {
    constexpr float kFarthest = 9999;
    constexpr Color kColor(250, 250, 0);
    int nearest = -1;
    float nearestDistance = kFarthest;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const float distance = Vector2::Distance(Main::player[slot].position, Main::player[visitor].position);
        if (slot != visitor && Main::player[slot].active && distance < nearestDistance) {
            nearest = slot;
            nearestDistance = distance;
        }
    }
    if (nearest != -1) {
        const NetworkText news =
            NetworkText::FromKey("Game.HasTeleportedTo", Main::player[visitor].name, Main::player[nearest].name);
        ChatHelper::BroadcastChatMessage(news, kColor);
    }
}

void ReadTeleport(Received& message) {
    Teleport teleport = ReceiveTeleport(message);
    const Traveller traveller = teleport.traveller;
    if (Main::NetHost()) {
        // Only the server moves creatures.
        Require(traveller != Traveller::Creature, "a creature moved by a client");
        teleport.index = message.sender;
    }
    if (traveller == Traveller::Creature) {
        Main::npc[CheckIndex(teleport.index, Main::maxNPCs)].Teleport(teleport.place, teleport.style, teleport.extra);
        return;
    }
    if (traveller != Traveller::Player && traveller != Traveller::ToPlayer) {
        return;
    }
    Player& player = Main::player[CheckIndex(teleport.index, Main::maxPlayers)];
    if (teleport.staysInPlace) {
        teleport.place = player.position;
    }
    player.Teleport(teleport.place, teleport.style, teleport.extra);
    if (!Main::NetHost()) {
        return;
    }
    teleport.traveller = Traveller::Player;
    if (traveller == Traveller::Player) {
        return message.Relay(teleport);
    }
    RemoteClient::CheckSection(message.sender, teleport.place);
    message.Broadcast(teleport);
    AnnounceVisit(message.sender);
}

void ReadRequest(Received& message) {
    Player& player = Main::player[message.sender];
    switch (message.ReadByte()) {
    case 0:
        player.TeleportationPotion();
        break;
    case 1:
        player.MagicConch();
        break;
    case 2:
        player.DemonConch();
        break;
    case 3:
        player.Shellphone_Spawn();
        break;
    default:
        break;
    }
}

/// The other end of a pair of portals.
int OtherPortal(int portal) {
    return portal ^ 1;
}

void WritePortal(BinaryWriter& writer, const SendArguments& send, Vector2 velocity) {
    writer.WriteInt16(ToInt(send.number4));
    writer.WriteSingle(send.number2);
    writer.WriteSingle(send.number3);
    Utils::WriteVector2(writer, velocity);
}

void WritePlayerPortal(BinaryWriter& writer, const SendArguments& send) {
    writer.WriteByte(send.number);
    WritePortal(writer, send, Main::player[send.number].velocity);
}

void ReadPlayerPortal(Received& message) {
    const int named = message.ReadByte();
    const int portal = message.ReadInt16();
    const Vector2 position = message.ReadPosition();
    const Vector2 velocity = message.ReadVelocity();
    Require(!Main::NetHost() || named == message.sender, "a journey in another's name");
    Require(IsInWorld(position), "a journey out of the world");
    Player& player = Main::player[CheckIndex(named, Main::maxPlayers)];
    player.lastPortalColorIndex = OtherPortal(portal);
    player.Teleport(position, kPortalStyle, portal);
    player.velocity = velocity;
    message.Relay(MessageID::TeleportPlayerThroughPortal, named, position.X, position.Y, portal);
}

void WriteNpcPortal(BinaryWriter& writer, const SendArguments& send) {
    writer.WriteUInt16(send.number);
    WritePortal(writer, send, Main::npc[send.number].velocity);
}

void ReadNpcPortal(Received& message) {
    const int slot = message.ReadUInt16();
    const int portal = message.ReadInt16();
    const Vector2 position = message.ReadPosition();
    const Vector2 velocity = message.ReadPosition();
    NPC& npc = Main::npc[CheckIndex(slot, Main::maxNPCs)];
    npc.lastPortalColorIndex = OtherPortal(portal);
    npc.Teleport(position, kPortalStyle, portal);
    npc.velocity = velocity;
    npc.netOffset = Vector2::Zero;
}

constexpr MessageKind kMessages[] = {
    {MessageID::TeleportEntity, Direction::Both, Named<WriteTeleport>, ReadTeleport, Anywhere},
    {MessageID::RequestTeleportationByServer, Direction::ToServer, Numbers<std::uint8_t>, ReadRequest, Anywhere},
    {MessageID::TeleportPlayerThroughPortal, Direction::Both, WritePlayerPortal, ReadPlayerPortal, Anywhere},
    {MessageID::TeleportNPCThroughPortal, Direction::ToClient, WriteNpcPortal, ReadNpcPortal},
};

} // namespace

const Family kTeleports = kMessages;

} // namespace sod::NetMessage
