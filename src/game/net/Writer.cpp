// Building messages, and choosing who gets them.
#include "base/core/SparseWarnings.h"
#include "base/utils/PlainText.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "engine/net/Transport.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/DroppedItemSlots.h"
#include "game/items/chests/SignPool.h"
#include "game/net/BlockQueue.h"
#include "game/net/CrossedEdits.h"
#include "game/net/MessageBuffer.h"
#include "game/net/PeerWarnings.h"
#include "game/net/messages/Catalogue.h"
#include "game/net/messages/EventRequests.h"
#include "game/saves/Agreement.h"
#include "game/state/FrameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/TypeProperties.h"
#include "game/state/requests/InterfaceRequests.h"
#include "game/world/tileentities/TileEntity.h"

namespace sod::NetMessage {
namespace {

constexpr int kLongestMessage = 65535;
constexpr int kLengthSize = 2;

/// Guards the buffer. Sending can lead to sending, on the same thread.
std::recursive_mutex writerLock;
Array<std::uint8_t, kLongestMessage> writeBuffer{};

using Frame = std::span<const std::uint8_t>;

Frame WriteFrame(int id, const SendArguments& send) {
    BinaryWriter writer(std::span(writeBuffer.begin(), writeBuffer.end()));
    writer.SetPosition(kLengthSize);
    writer.WriteByte(id);
    if (const MessageKind* kind = FindMessageKind(id); kind != nullptr && kind->write != nullptr) {
        try {
            kind->write(writer, send);
        } catch (const NotSupportedException&) {
            throw InvalidOperationException(fmt::format("Maximum packet length exceeded. id: {}", id));
        }
    }
    const std::int64_t length = writer.Position();
    writer.SetPosition(0);
    writer.WriteUInt16(ToInt(length));
    return writer.Bytes().first(length);
}

void SendToServer(int id, Frame frame) {
    if (Netplay::Connection.Client && Netplay::Connection.Client->Connected()) {
        NetRequests::CountSentMessage(id, ToInt(frame.size()));
        Netplay::Connection.Client->Send(frame);
    }
}

/// Whether a message tells somebody for the first time what a player is called. What that player says needs it.
bool IsIntroduction(int id, const SendArguments& send) {
    return id == MessageID::SyncPlayer &&
           (send.remoteClient >= 0 || !Netplay::Clients[send.number].IsAnnouncementCompleted);
}

void Deliver(int slot, int id, const SendArguments& send, Frame frame) {
    buffer[slot].spamCount++;
    NetRequests::CountSentMessage(id, ToInt(frame.size()));
    Netplay::Server->Send(slot, frame,
                          IsIntroduction(id, send) ? Wickline::Precedence::Introduction : Wickline::Precedence::Usual);
}

bool IsNear(int slot, Rectangle box, int margin) {
    box.Inflate(margin, margin);
    return Main::player[slot].getRect().Intersects(box);
}

/// Whether a creature's state concerns a client. The far away ones learn of it now and then.
bool ConcernsClient(const NPC& npc, int slot) {
    constexpr int kRange = 2500;
    return npc.boss || npc.netAlways || npc.townNPC || !npc.active || npc.netSkip > 0 ||
           IsNear(slot, npc.getRect(), kRange);
}

bool ConcernsClient(const Projectile& projectile, int slot) {
    constexpr int kRange = 5000;
    constexpr int kPetStyle = 11;
    return projectile.type == ProjectileID::FallingStar || Main::projPet[projectile.type] ||
           projectile.aiStyle == kPetStyle || projectile.netImportant || IsNear(slot, projectile.getRect(), kRange);
}

bool StruckCreatureConcernsClient(const NPC& npc, int slot) {
    constexpr int kRange = 3000;
    return npc.life <= 0 || IsNear(slot, npc.getRect(), kRange);
}

bool ConcernsClient(int id, const SendArguments& send, int slot) {
    switch (id) {
    case MessageID::Unknown20:
        return Netplay::Clients[slot].SectionRange(ToInt(Max(send.number3, send.number4)), send.number,
                                                   ToInt(send.number2));
    case MessageID::SyncNPC:
        return ConcernsClient(Main::npc[send.number], slot);
    case MessageID::SyncProjectile:
        return ConcernsClient(Main::projectile[send.number], slot);
    case MessageID::DamageNPC:
        return StruckCreatureConcernsClient(Main::npc[send.number], slot);
    default:
        return true;
    }
}

void CountSkips(int& netSkip, int period) {
    netSkip = netSkip + 1 >= period ? 0 : netSkip + 1;
}

/// Spaces out what the far away clients learn.
void NoteSkips(int id, int number, bool isLocal, bool isEligible, bool listens) {
    if (id == MessageID::SyncNPC && (isLocal || isEligible)) {
        CountSkips(Main::npc[number].netSkip, 5);
    } else if (id == MessageID::PlayerControls && (isLocal || listens)) {
        CountSkips(Main::player[number].netSkip, 3);
    }
}

void Broadcast(int id, const SendArguments& send, int ignoreClient, Frame frame) {
    for (int slot = 0; slot < Netplay::MaxConnections; slot++) {
        const RemoteClient& client = Netplay::Clients[slot];
        // A client that is still joining receives the tiles it asked for.
        const bool listens =
            slot != ignoreClient &&
            (buffer[slot].broadcast || (id == MessageID::TileSection && client.State >= RemoteClient::kReceivesTiles));
        const bool isEligible = listens && !client.LocalHost && client.Connected;
        if (isEligible && ConcernsClient(id, send, slot)) {
            Deliver(slot, id, send, frame);
        }
        NoteSkips(id, send.number, client.LocalHost, isEligible, listens);
    }
}

Rectangle CellOfEntity(int id) {
    const auto found = TileEntity::ByID.find(id);
    return found != TileEntity::ByID.end() ? Rectangle(found->second->Position.X, found->second->Position.Y, 1, 1)
                                           : Rectangle();
}

/// Where a message changes the world; empty if it does not.
Rectangle CellsOf(int id, const SendArguments& send) {
    const int second = ToInt(send.number2);
    const int third = ToInt(send.number3);
    const int fourth = ToInt(send.number4);
    switch (id) {
    case MessageID::TileSection:
    case MessageID::Unknown20:
        return {send.number, second, third, fourth};
    case MessageID::HitSwitch:
    case MessageID::Unknown63:
    case MessageID::Unknown64:
    case MessageID::PlaceObject:
        return {send.number, second, 1, 1};
    case MessageID::TileManipulation:
    case MessageID::ToggleDoorState:
    case MessageID::ChestUpdates:
    case MessageID::ChestName:
        return {second, third, 1, 1};
    case MessageID::LockAndUnlock:
        return {third, fourth, 1, 1};
    case MessageID::Unknown47:
        return {Main::sign[send.number]->x, Main::sign[send.number]->y, 1, 1};
    case MessageID::TileEntitySharing:
        return CellOfEntity(send.number);
    case MessageID::TEDisplayDollItemSync:
    case MessageID::TEHatRackItemSync:
        return CellOfEntity(second);
    default:
        return {};
    }
}

void NoteEdit(int id, const SendArguments& send, int ignoreClient) {
    const Rectangle cells = CellsOf(id, send);
    if (cells.IsEmpty()) {
        return;
    }
    // Whoever is joining edits nothing yet.
    const bool isBlockForPlayer = id == MessageID::TileSection && send.remoteClient >= 0 &&
                                  Netplay::Clients[send.remoteClient].State == RemoteClient::kPlaying;
    constexpr Array kEdits{MessageID::Unknown20, MessageID::TileManipulation, MessageID::ToggleDoorState,
                           MessageID::Unknown63, MessageID::Unknown64};
    if (kEdits.Contains(id) || isBlockForPlayer) {
        CrossedEdits::NoteSent(cells, ignoreClient, send.remoteClient);
    }
    if (send.remoteClient < 0) {
        NoteMissedCells(cells);
    }
}

/// So that an operator finds out later who was turned out or could not get in, and from where.
void LogFarewell(const RemoteClient& client, const NetworkText& reason) {
    const std::string name = client.HasCharacter ? Utils::NameAmongWords(client.Name) + " " : "";
    LogVisit(client, fmt::format("{}({}) must leave: {}", name, Netplay::Server->GetClientAddress(client.Id),
                                 reason.ToString()));
}

bool IsAboutItem(int id) {
    return id == MessageID::SyncItem || id == MessageID::SyncItemsWithShimmer ||
           id == MessageID::SyncItemCannotBeTakenByEnemies;
}

void SendAsServer(int id, const SendArguments& send, int ignoreClient, Frame frame) {
    NoteEdit(id, send, ignoreClient);
    if (IsAboutItem(id) && send.remoteClient < 0 && ignoreClient < 0) {
        Main::itemLastTold[send.number] = Main::GameUpdateCount + 1;
    }
    if (send.remoteClient < 0) {
        return Broadcast(id, send, ignoreClient, frame);
    }
    RemoteClient& client = Netplay::Clients[send.remoteClient];
    if (!client.LocalHost) {
        // Somebody who is turned away has no slot, and is told so all the same.
        Deliver(send.remoteClient, id, send, frame);
    }
    if (id == MessageID::Kick && !std::exchange(client.PendingTermination, true)) {
        LogFarewell(client, send.text);
    }
}

void LogSent(int id, int remoteClient) {
    if (Main::NetClientOnly()) {
        Log::Message("Client Sent:{}", id);
    } else if (remoteClient < 0) {
        Log::Message("Broadcast Sent:{}", id);
    } else if (!Netplay::Clients[remoteClient].LocalHost) {
        Log::Message("Client({}) Sent:{}", remoteClient, id);
    }
}

/// Shimmered items need more said about them.
int ChooseItemMessage(int id, int slot) {
    const bool shimmers = id == MessageID::SyncItem && (Main::item[slot].shimmerTime > 0 || Main::item[slot].shimmered);
    return shimmers ? MessageID::SyncItemsWithShimmer : id;
}

/// The server says nothing of a dropped item whose slot is being freed, nor of what it only builds past the last slot.
bool IsSilentItemSlot(int id, int slot) {
    return IsAboutItem(id) && Main::NetHost() &&
           (slot == Main::maxItems || Main::timeItemSlotCannotBeReusedFor[slot] > 0);
}

} // namespace

void SendData(int msgType, int remoteClient, int ignoreClient, const NetworkText& text, int number,
              FloatArgument number2, FloatArgument number3, FloatArgument number4, int number5, int number6,
              int number7) {
    if (Main::netMode == Main::kSinglePlayer || Netplay::Disconnect) {
        return;
    }
    const int id = ChooseItemMessage(msgType, number);
    if (IsSilentItemSlot(id, number)) {
        return;
    }
    if (id == MessageID::SpawnBossUseLicenseStartEvent && Main::NetHost() && remoteClient < 0) {
        HandleEventRequest(number, ToInt(number2));
        return;
    }
    const std::scoped_lock lock(writerLock);
    const SendArguments send{remoteClient, text, number, number2, number3, number4, number5, number6, number7};
    const Frame frame = WriteFrame(id, send);
    if (Main::NetClientOnly()) {
        SendToServer(id, frame);
        Agreement::NoteSaid(id);
    } else if (Netplay::Server) {
        SendAsServer(id, send, ignoreClient, frame);
    }
    if (Main::verboseNetplay) {
        LogSent(id, remoteClient);
    }
}

bool TrySendData(int msgType, int remoteClient, int ignoreClient, const NetworkText& text, int number,
                 FloatArgument number2, FloatArgument number3, FloatArgument number4, int number5, int number6,
                 int number7) {
    try {
        SendData(msgType, remoteClient, ignoreClient, text, number, number2, number3, number4, number5, number6,
                 number7);
        return true;
    } catch (const std::exception& failure) {
        static SparseWarnings unsent;
        unsent.Add(fmt::format("Message {} was not sent: {}", msgType, failure.what()));
        return false;
    }
}

void BootPlayer(int plr, const NetworkText& msg) {
    SendData(MessageID::Kick, plr, -1, msg);
}

bool DoesPlayerSlotCountAsAHost(int plr) {
    return Netplay::Clients[plr].IsHostingPlayer();
}

} // namespace sod::NetMessage
