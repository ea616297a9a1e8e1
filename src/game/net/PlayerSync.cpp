#include "game/net/PlayerSync.h"

#include "base/utils/PlainText.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/PlayerSets.h"
#include "content/localization/TextNumbers.h"
#include "engine/net/Transport.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/events/CreditsRollEvent.h"
#include "game/net/PeerWarnings.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"
#include "game/state/messages/Containers.h"
#include "game/state/messages/Creatures.h"
#include "game/state/messages/Players.h"

namespace sod::NetMessage {
namespace {

constexpr Color kNewsColor(255, 240, 20);

void Announce(int player, const char* key, const std::string& name) {
    const NetworkText news = NetworkText::FromKey(key, name);
    ChatHelper::BroadcastChatMessage(news, kNewsColor, player);
    if (Main::dedServ) {
        LogVisit(NetworkText::FromKey(key, Utils::NameAmongWords(name)).ToString());
    }
}

void AnnounceDeparture(int slot) {
    SendData(MessageID::PlayerActive, -1, slot, {}, slot, 0);
    RemoteClient& client = Netplay::Clients[slot];
    if (std::exchange(client.IsAnnouncementCompleted, false)) {
        Announce(slot, MultiplayerText::HasLeft, client.Name);
        client.Name = "Anonymous";
    }
    Player::Hooks::PlayerDisconnect(slot);
}

void TellAllAbout(Player& player) {
    // What cannot be told must not keep the rest from being heard.
    const auto tell = [&player](int message, auto... numbers) {
        TrySendData(message, -1, -1, {}, player.whoAmI, numbers...);
    };
    tell(MessageID::PlayerActive, player.active);
    tell(MessageID::SyncPlayer);
    tell(MessageID::PlayerPlatformInfo);
    tell(MessageID::PlayerControls);
    if (player.statLife <= 0) {
        tell(MessageID::DeadPlayer);
    }
    for (const int message : {MessageID::PlayerLifeMana, MessageID::TogglePVP, MessageID::PlayerTeam,
                              MessageID::PlayerMana, MessageID::PlayerBuffs}) {
        tell(message);
    }
    TrySend(ChestUser{.player = player.whoAmI, .chest = player.chest});
    tell(MessageID::SyncProjectileTrackers);
    tell(MessageID::SyncLoadout, player.CurrentLoadoutIndex);
    for (int slot = 0; slot < PlayerItemSlotID::Count; slot++) {
        if (PlayerItemSlotID::CanRelay[slot]) {
            TrySend(CarriedItem{.player = player.whoAmI, .slot = slot, .prefix = ItemInSlot(player, slot).prefix});
        }
    }
}

bool IsLocalPlayerPresent() {
    return std::ranges::any_of(Netplay::Clients, &RemoteClient::IsHostingPlayer);
}

} // namespace

void SyncOnePlayer(int plr, int toWho, int fromWho) {
    RemoteClient& client = Netplay::Clients[plr];
    if (client.State != RemoteClient::kPlaying) {
        AnnounceDeparture(plr);
        return;
    }
    Player& player = Main::player[plr];
    IntroducePlayer(plr, {.only = toWho, .except = fromWho}, [&player] { TellAllAbout(player); });
    if (!std::exchange(client.IsAnnouncementCompleted, true)) {
        Announce(plr, MultiplayerText::HasJoined, player.name);
    }
}

void SyncConnectedPlayer(int plr) {
    SyncOnePlayer(plr, -1, plr);
    for (int other = 0; other < Main::maxPlayers; other++) {
        if (other != plr && Main::player[other].active) {
            SyncOnePlayer(other, plr, -1);
        }
    }
    SendNPCHousesAndTravelShop(plr);
    SendAnglerQuest(plr);
    CreditsRollEvent::SendCreditsRollRemainingTimeToPlayer(plr);
    SendData(MessageID::CrystalInvasionSendWaitTime, plr, -1, {}, SiegeEvent::TimeLeftBetweenWaves);
    NPC::RevengeManager.SendAllMarkersToPlayer(plr);
    Main::localPlayerConnected |= Netplay::Clients[plr].IsHostingPlayer();
    EnsureLocalPlayerIsPresent();
}

void SyncDisconnectedPlayer(int plr) {
    SyncOnePlayer(plr, -1, plr);
    EnsureLocalPlayerIsPresent();
}

void EnsureLocalPlayerIsPresent() {
    if (!Main::autoShutdown || !Main::localPlayerConnected || (!Main::forceServerShutdown && IsLocalPlayerPresent())) {
        return;
    }
    Log::Message("Local player left. Autoshutdown starting.");
    Netplay::Disconnect = true;
}

void SendNPCHousesAndTravelShop(int plr) {
    constexpr int kResidentStyle = 7;
    bool isMerchantHere = false;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        const bool hasHead = npc.townNPC && NPC::TypeToDefaultHeadIndex(npc.type) > 0;
        if (!npc.active || (!hasHead && npc.aiStyle != kResidentStyle)) {
            continue;
        }
        isMerchantHere |= npc.type == NPCID::TravellingMerchant;
        Send(ResidentHome{.resident = slot,
                          .room = {npc.homeTileX, npc.homeTileY},
                          .change = static_cast<HomeChange>(WorldGen::TownManager.GetHouseholdStatus(npc))},
             {.only = plr});
    }
    if (isMerchantHere) {
        SendTravelShop(plr);
    }
}

void greetPlayer(int plr) {
    const NetworkText motd =
        Main::motd.empty() ? NetworkText::FromFormattable("{0} {1}!", NetworkText::FromKey(MultiplayerText::Welcome),
                                                          NetworkText::FromLiteral(Main::worldName))
                           : NetworkText::FromLiteral(Main::motd);
    ChatHelper::SendChatMessageToClient(motd, kNewsColor, plr);
    ChatHelper::SendChatMessageToClient(NetworkText::FromKey("Game.JoinGreeting", ChatHelper::ListOfNames()),
                                        kNewsColor, plr);
}

} // namespace sod::NetMessage
