/*
 * Keeps a multiplayer game in step, tick by tick. The local player is compared with clientPlayer,
 * a copy from the previous sync, and what differs is sent before the copy is renewed. The server
 * side repeats world data and dropped items at fixed intervals, finds owners for unclaimed items
 * and marks silent clients for termination. The client side repeats its own state and gives up on
 * a silent server. Both sides time their repeats with netPlayCounter.
 */
#include "app/loop/NetworkSync.h"

#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/PlayerIDs.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/UnderWay.h"
#include "game/items/chests/ChestPool.h"
#include "game/net/StateNews.h"
#include "game/saves/Agreement.h"
#include "game/saves/characters/CapturedPlayer.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/RemoteClient.h"
#include "game/state/RemoteServer.h"
#include "game/state/WorldInfo.h"
#include "game/state/messages/Containers.h"
#include "game/state/messages/Furniture.h"
#include "game/state/messages/Players.h"
#include "game/world/WorldEvents.h"
#include "game/world/framing/BrokenCells.h"

namespace sod::Main {
namespace {

constexpr int kNobody = 255;
// MaxTimeout counts seconds, at sixty ticks each.
constexpr int kTimeOutTicks = MaxTimeout * 60;
constexpr int kCounterPeriod = 3600;

void SendAboutMe(int message) {
    NetMessage::SendData(message, -1, -1, {}, myPlayer());
}

// The sent span has to be at least as long as mine, as it is indexed without a check. The flag is
// raised but not cleared here, so one flag can gather the result of many calls.
void TrySyncingItemArray(bool& syncedAny, std::span<const Item> mine, std::span<const Item> sent, int slotOffset) {
    for (std::size_t index = 0; index < mine.size(); index++) {
        if (mine[index].IsNotTheSameAs(sent[index])) {
            syncedAny = true;
            Send(NetMessage::CarriedItem{
                .player = myPlayer(), .slot = slotOffset + static_cast<int>(index), .prefix = mine[index].prefix});
        }
    }
}

bool SyncItems(const Player& me, const Player& sent) {
    namespace Slots = PlayerItemSlotID;
    constexpr std::pair<int, int> kLoadoutSlots[] = {{Slots::Loadout1_Armor_0, Slots::Loadout1_Dye_0},
                                                     {Slots::Loadout2_Armor_0, Slots::Loadout2_Dye_0},
                                                     {Slots::Loadout3_Armor_0, Slots::Loadout3_Dye_0}};
    bool any = false;
    TrySyncingItemArray(any, me.inventory, sent.inventory, Slots::Inventory0);
    TrySyncingItemArray(any, me.armor, sent.armor, Slots::Armor0);
    TrySyncingItemArray(any, me.dye, sent.dye, Slots::Dye0);
    TrySyncingItemArray(any, me.miscEquips, sent.miscEquips, Slots::Misc0);
    TrySyncingItemArray(any, me.miscDyes, sent.miscDyes, Slots::MiscDye0);
    TrySyncingItemArray(any, me.bank.item, sent.bank.item, Slots::Bank1_0);
    TrySyncingItemArray(any, me.bank2.item, sent.bank2.item, Slots::Bank2_0);
    TrySyncingItemArray(any, {&me.trashItem, 1}, {&sent.trashItem, 1}, Slots::TrashItem);
    TrySyncingItemArray(any, me.bank3.item, sent.bank3.item, Slots::Bank3_0);
    TrySyncingItemArray(any, me.bank4.item, sent.bank4.item, Slots::Bank4_0);
    // The table above has three rows, so there must be no more than three loadouts.
    for (int index = 0; index < me.Loadouts.Length(); index++) {
        TrySyncingItemArray(any, me.Loadouts[index].Armor, sent.Loadouts[index].Armor, kLoadoutSlots[index].first);
        TrySyncingItemArray(any, me.Loadouts[index].Dye, sent.Loadouts[index].Dye, kLoadoutSlots[index].second);
    }
    return any;
}

void SyncClosedChest(Player& me, int closedIndex) {
    // The player's own chest index is negative by now, so the caller passes the one from the old
    // copy. The rename flag is cleared even if the chest no longer exists.
    const Chest* renamed = std::exchange(me.editedChestName, false) ? chest[closedIndex].get() : nullptr;
    if (NetHost()) {
        if (renamed) {
            TrySend(NetMessage::ChestName{.chest = closedIndex, .cell = {renamed->x, renamed->y}},
                    {.except = myPlayer()});
        }
        TrySend(NetMessage::ChestUser{.player = myPlayer(), .chest = me.chest}, {.except = myPlayer()});
    } else {
        Send(
            NetMessage::OpenChest{.chest = me.chest, .newName = renamed ? std::optional(renamed->name) : std::nullopt});
    }
}

/// At most one message a second; changes in between go with the next.
void SyncThrottled(bool changed, bool& waiting, int& ticksLeft, int message) {
    // A change has to be noted even while the count runs, because TrySyncingMyPlayer renews the
    // copy on each call and the difference is gone by the next. After a message, sixty calls count
    // down and the sixty-first may send again.
    waiting |= changed;
    if (ticksLeft > 0) {
        ticksLeft--;
    } else if (std::exchange(waiting, false)) {
        ticksLeft = 60;
        SendAboutMe(message);
    }
}

/// What a guest takes from a chest, drops or builds with is in two files: the character's here, and the world's
/// elsewhere. If this game were killed, a character that was saved long ago would lose it or have it twice.
void SaveChangedItems(bool changed) {
    constexpr int kTicksUntilFlushed = 180;
    static int ticksLeft = 0;
    static bool isDue = false;
    if (!NetClientOnly()) {
        return;
    }
    // Stays due until a save succeeds, so a refused attempt is repeated on the next call.
    isDue |= changed;
    if (isDue && TrySavingCharacterAtOnce()) {
        isDue = false;
    }
    // The count starts with the first change and is not restarted by later ones, so a steady
    // stream of changes cannot put the flush off. It comes 180 ticks, or three seconds, after the
    // first.
    if (ticksLeft > 0) {
        if (--ticksLeft == 0) {
            WorldGen::saveToonAlone();
        }
    } else if (changed) {
        ticksLeft = kTicksUntilFlushed;
    }
}

void RebroadcastSomeItems() {
    const int start = lastItemUpdate;
    int visited = 0;
    // Carries on round the pool from where the last call stopped, and ends after maxItemUpdates
    // slots or one full circle. Slots reserved for a player are passed over but still count as
    // visited.
    do {
        lastItemUpdate = (lastItemUpdate + 1) % maxItems;
        const Item& dropped = item[lastItemUpdate];
        if (!dropped.active || dropped.playerIndexTheItemIsReservedFor == kNobody) {
            NetMessage::SendItem(lastItemUpdate);
        }
    } while (++visited < maxItemUpdates && lastItemUpdate != start);
}

void CheckClientTimeOut(int slot) {
    constexpr int kLastJoiningState = 9;
    RemoteClient& client = Netplay::Clients[slot];
    const bool joining = !client.IsActive && client.IsConnected() && client.State <= kLastJoiningState;
    if (!client.IsActive && !joining) {
        return;
    }
    // Clients that are still joining are counted too. Nothing here sets the timer back, and
    // passing the limit only marks the client.
    if (!client.LocalHost) {
        client.TimeOutTimer++;
    }
    if (!stopTimeOuts && !client.IsNeighbour && client.TimeOutTimer > kTimeOutTicks) {
        if (joining) {
            Log::Warning("{}client timeout, terminating connection", slot);
        }
        client.PendingTermination = true;
    }
}

void RequestDisconnect() {
    // Set before the signal, so that whatever it wakes finds the request already made.
    Netplay::Disconnect = true;
    Netplay::SignalDisconnect();
}

} // namespace

void TrySyncingMyPlayer() {
    Player& me = LocalPlayer();
    const Player& sent = clientPlayer;
    const bool isAnswered = std::exchange(UnderWay::Mine().isAnswered, false);
    // SyncItems has to stand on the left: with isAnswered first, a true value would skip the call
    // and the changed items would not be sent.
    const bool changedItems = SyncItems(me, sent) || isAnswered;
    if (me.chest < 0 && sent.chest >= 0) {
        SyncClosedChest(me, sent.chest);
    }
    if (me.talkNPC != sent.talkNPC) {
        SendAboutMe(MessageID::SyncTalkNPC);
    }
    if (me.piggyBankProjTracker != sent.piggyBankProjTracker || me.voidLensChest != sent.voidLensChest) {
        SendAboutMe(MessageID::SyncProjectileTrackers);
    }
    const int usedEntity = me.tileEntityAnchor.interactEntityID;
    // Only leaving a stand is told here; taking one up gives an index of 0 or more and sends
    // nothing.
    if (usedEntity < 0 && usedEntity != sent.tileEntityAnchor.interactEntityID) {
        Send(NetMessage::StandUse{.stand = -1, .player = myPlayer()});
    }
    if (me.zone1 != sent.zone1 || me.zone2 != sent.zone2 || me.zone3 != sent.zone3 || me.zone4 != sent.zone4 ||
        me.zone5 != sent.zone5) {
        SendAboutMe(MessageID::SyncPlayerZone);
    }
    SyncThrottled(me.statLife != sent.statLife || me.statLifeMax != sent.statLifeMax, me.netLife, me.netLifeTime,
                  MessageID::PlayerLifeMana);
    SyncThrottled(me.statMana != sent.statMana || me.statManaMax != sent.statManaMax, me.netMana, me.netManaTime,
                  MessageID::PlayerMana);
    if (!std::ranges::equal(me.buffType, sent.buffType)) {
        SendAboutMe(MessageID::PlayerBuffs);
        SendAboutMe(MessageID::PlayerControls);
    }
    if (me.MinionRestTargetPoint != sent.MinionRestTargetPoint) {
        SendAboutMe(MessageID::MinionRestTargetUpdate);
    }
    if (me.MinionAttackTargetNPC != sent.MinionAttackTargetNPC) {
        SendAboutMe(MessageID::MinionAttackTargetUpdate);
    }
    if (me.shieldRaised != sent.shieldRaised) {
        SendAboutMe(MessageID::PlayerControls);
    }
    Agreement::AfterSync(changedItems);
    SaveChangedItems(changedItems);
    // Comes last, because the comparisons above need the old copy. Renewed any earlier, it would
    // hide changes that had not been sent.
    me.clientClone(clientPlayer);
}

void UpdateServer() {
    BrokenCells::Send();
    // At 3600 the counter returns to 0, which also divides by 15 and 900, so the timed steps below
    // are due on that tick too.
    if (++netPlayCounter % kCounterPeriod == 0) {
        BroadcastWorldData();
        netPlayCounter = 0;
    }
    constexpr int kTicksBetweenNews = 15;
    // News is gathered in the flag and goes out at most four times a second.
    if (isWorldNews && netPlayCounter % kTicksBetweenNews == 0) {
        isWorldNews = false;
        NetMessage::SendData(MessageID::WorldData);
    }
    for (int slot = 0; slot < maxPlayers; slot++) {
        if (player[slot].active && Netplay::Clients[slot].IsActive) {
            Netplay::Clients[slot].SpamUpdate();
        }
    }
    if (netPlayCounter % 900 == 0) {
        RebroadcastSomeItems();
    }
    NetMessage::TellRepeatedStates();
    CheckAssignItemOwnership();
    // Timeouts are checked for every slot, whether or not its player is active, since a client may
    // still be joining.
    for (int slot = 0; slot < maxPlayers; slot++) {
        CheckClientTimeOut(slot);
        if (player[slot].active) {
            RemoteClient::CheckSection(slot, player[slot].position);
        }
    }
}

void UpdateClient() {
    // The rest of the update still runs after this request.
    if (myPlayer() == kNobody) {
        RequestDisconnect();
    }
    if (++netPlayCounter > kCounterPeriod) {
        netPlayCounter = 0;
    }
    // Repeats the state even if nothing has changed, every seven seconds here and every fifteen
    // below.
    if (netPlayCounter % 420 == 0) {
        SendAboutMe(MessageID::PlayerControls);
    }
    if (netPlayCounter % 900 == 0) {
        SendAboutMe(MessageID::SyncPlayerZone);
        SendAboutMe(MessageID::PlayerLifeMana);
        SendAboutMe(MessageID::SyncTalkNPC);
    }
    if (RemoteServer& server = Netplay::Connection; server.IsActive) {
        // A server that has never answered is given up sooner.
        server.TimeOutTimer += (NetHost() ? 0 : 1) + (server.State == 0 ? 3 : 0);
        // A plain client adds 1 a tick, or 4 while State is 0, and so gives up after a quarter of
        // the ticks.
        if (!stopTimeOuts && server.TimeOutTimer > kTimeOutTicks) {
            statusText = Language::GetTextValue(InterfaceText::LostConnection);
            Log::Message("{}", Language::GetTextValue(InterfaceText::LostConnection));
            RequestDisconnect();
        }
    }
    CheckPlayerItemOwnership();
}

void CheckPlayerItemOwnership() {
    for (int slot = 0; slot < maxItems; slot++) {
        // A client looks only at items reserved for itself; those without an active owner are the
        // server's concern, in the function below.
        if (item[slot].active && item[slot].playerIndexTheItemIsReservedFor == myPlayer()) {
            item[slot].FindOwner(slot, true);
        }
    }
}

void CheckAssignItemOwnership() {
    for (int slot = 0; slot < maxItems; slot++) {
        const int owner = item[slot].playerIndexTheItemIsReservedFor;
        // The test for kNobody comes first, so 255 is not used as an index into player. An item
        // whose owner is no longer active is given out anew.
        if (item[slot].active && (owner == kNobody || !player[owner].active)) {
            item[slot].FindOwner(slot, false);
        }
    }
}

} // namespace sod::Main
