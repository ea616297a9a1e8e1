// What other machines send: a message to a host from one who plays there, one to a client, or a host's announcement.
#include "framework/services/NetMode.h"
#include "fuzz/FuzzTarget.h"
#include "game/items/ItemPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/SignPool.h"
#include "game/net/LanGames.h"
#include "game/net/MessageBuffer.h"
#include "game/net/Netplay.h"
#include "game/net/messages/Catalogue.h"
#include "game/net/modules/NetManager.h"
#include "game/npc/NPCPool.h"
#include "game/player/PlayerPool.h"
#include "game/saves/world/WorldFileData.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/WorldSections.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod::fuzz {
namespace {

using namespace NetMessage;

constexpr int kSender = 3;
/// The first byte of an input: who reads the rest.
enum Reader : std::uint8_t { kHost, kClient, kListener };

void StartWorld() {
    constexpr int kGround = 150;
    Main::maxTilesX = 400;
    Main::maxTilesY = 600;
    Main::maxSectionsX = 2;
    Main::maxSectionsY = 4;
    WorldGen::clearWorld();
    std::make_shared<WorldFileData>("Network.wld", false)->SetAsActive();
    Main::worldName = "Fuzz";
    Main::worldSurface = kGround;
    Main::rockLayer = kGround + 100;
    Main::sectionManager() = std::make_shared<WorldSections>(2, 4);
    for (int x = 0; x < Main::maxTilesX; x++) {
        for (int y = kGround; y < Main::maxTilesY; y++) {
            Main::tile(x, y).ResetToType(TileID::Stone);
        }
    }
    Main::chest[0] = std::make_unique<Chest>();
    Main::sign[0] = std::make_unique<Sign>(Sign{.x = 200, .y = kGround, .text = "Mind the gap"});
    Main::npc[0].SetDefaults(NPCID::Guide);
    Main::item[0].SetDefaults(ItemID::Gel);
}

/// The peer may have changed anything but who we are.
void TakeSeat(Reader reader) {
    Main::netMode = reader == kHost ? Main::kHostOnly : Main::kClientOnly;
    Main::myPlayer() = reader == kHost ? 255 : 0;
    RemoteClient& client = Netplay::Clients[kSender];
    client.Reset(true);
    client.State = RemoteClient::kPlaying;
    client.HasCharacter = true;
    Netplay::Connection.State = RemoteServer::kPlaying;
    for (const int slot : {0, kSender}) {
        Main::player[slot].active = true;
        Main::player[slot].position = {3200, 2300};
    }
}

/// What the message is about, where nothing but zeros would make no sense.
std::array<int, 4> ChooseSubject(int id) {
    switch (id) {
    case MessageID::TileSection:
        return {0, 0, 200, 150};
    case MessageID::BugReleasing:
        return {3200, 2300, NPCID::Bunny};
    case MessageID::TeleportPlayerThroughPortal:
        return {kSender};
    case MessageID::FishOutNPC:
        return {200, 140, NPCID::EyeballFlyingFish};
    default:
        return {};
    }
}

/// Those that only a game under way can write, or take.
bool NeedsMoreThanNumbers(int id) {
    return id == MessageID::PlayerInfo || id == MessageID::PlayerHurtV2 || id == MessageID::PlayerDeathV2 ||
           id == MessageID::SyncRevengeMarker || id == MessageID::PlayLegacySound;
}

List<Bytes> MakeSeeds() {
    StartWorld();
    TakeSeat(kHost);
    List<Bytes> seeds{{kListener}};
    const Bytes announcement = GameAnnouncement{HostInformation::Current(), true}.Write();
    seeds[0].insert(seeds[0].end(), announcement.begin(), announcement.end());
    for (int id = 0; id < MessageID::Count; id++) {
        const MessageKind* kind = FindMessageKind(id);
        if (kind == nullptr || kind->write == nullptr || kind->read == nullptr || NeedsMoreThanNumbers(id)) {
            continue;
        }
        for (const Reader reader : {kHost, kClient}) {
            if (kind->direction == (reader == kHost ? Direction::ToClient : Direction::ToServer)) {
                continue;
            }
            TakeSeat(reader == kHost ? kClient : kHost);
            BinaryWriter writer;
            writer.WriteByte(reader);
            writer.WriteByte(id);
            const auto [number, number2, number3, number4] = ChooseSubject(id);
            kind->write(writer, {kSender, NetworkText(), number, ToFloat(number2), ToFloat(number3), ToFloat(number4),
                                 0, 0, 0});
            seeds.Add(writer.ToArray());
        }
    }
    for (std::uint8_t module = 0; module < static_cast<int>(NetModuleId::Count); module++) {
        for (const Reader reader : {kHost, kClient}) {
            constexpr int kPayload = 32;
            Bytes packet{reader, MessageID::NetModules, module};
            packet.resize(packet.size() + 1 + kPayload);
            seeds.Add(std::move(packet));
        }
    }
    return seeds;
}

bool Read(BootedGame&, Input input) {
    if (input.size() < 2) {
        return false;
    }
    if (input[0] == kListener) {
        return GameAnnouncement::Read(input.subspan(1)).has_value();
    }
    const Reader reader = input[0] == kHost ? kHost : kClient;
    const int id = input[1];
    const MessageKind* kind = id < MessageID::Count ? FindMessageKind(id) : nullptr;
    if (kind == nullptr || kind->read == nullptr ||
        kind->direction == (reader == kHost ? Direction::ToClient : Direction::ToServer)) {
        return false;
    }
    TakeSeat(reader);
    const ScopeGuard leave([] {
        Main::netMode = Main::kSinglePlayer;
        Netplay::Disconnect = false;
    });
    Received message(input.subspan(2), reader == kHost ? kSender : MessageBuffer::kServerLink);
    try {
        kind->read(message);
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace

const Target kNetwork{"network", MakeSeeds, Read};

} // namespace sod::fuzz
