// How often a host sends a creature, and how a client hides the corrections.
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/npc/update/TickSteps.h"
#include "game/state/FrameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Creatures.h"

namespace sod {
namespace {

/// A player is sent a moving creature each time this much urgency has added up.
constexpr int kFullUrgency = 8;

int Urgency(const NPC& npc, const Player& player) {
    const Vector2 apart = npc.Center() - player.Center();
    const float distance = Abs(apart.X) + Abs(apart.Y);
    if (distance < 500) {
        return distance < 250 ? 8 : 4;
    }
    if (distance < 1500) {
        return distance < 1000 ? 2 : 1;
    }
    return 0;
}

/// One that has come to rest is sent a last time, or it would drift on for the guests.
void StreamToNearbyPlayers(NPC& npc) {
    const bool rests = Abs(npc.velocity.X) + Abs(npc.velocity.Y) < 0.5f;
    if (Main::npcStreamSpeed < 1 || npc.townNPC || !NPCID::Sets::UsesMultiplayerProximitySyncing[npc.type] ||
        (rests && npc.netStream == 0) || ++npc.netStream < Main::npcStreamSpeed) {
        return;
    }
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        if (!Main::player[slot].active) {
            continue;
        }
        npc.netStream = 0;
        const int urgency = Urgency(npc, Main::player[slot]);
        npc.streamPlayer[slot] -= urgency;
        if (npc.streamPlayer[slot] <= 0 || (rests && urgency > 0)) {
            npc.streamPlayer[slot] = kFullUrgency;
            NetMessage::SendData(MessageID::SyncNPC, slot, -1, {}, npc.whoAmI);
        }
    }
}

/// Every message adds to `netSpam` and every tick takes one off, which allows a short burst and then a steady rate.
void SendChanges(NPC& npc) {
    if (npc.townNPC || npc.aiStyle == NPCAIStyleID::Fish || !npc.active) {
        npc.netSpam = 0;
    }
    npc.netUpdate |= npc.netUpdate2;
    if (npc.netUpdate) {
        const int ticksPerMessage = npc.boss ? 5 : 30;
        npc.netUpdate2 = npc.netSpam > 3 * ticksPerMessage;
        if (!npc.netUpdate2) {
            npc.netSpam += ticksPerMessage;
            NPCMessages::SyncNow(npc.whoAmI);
        }
    }
    npc.netSpam -= npc.netSpam > 0;
}

void SendChangeOfHome(NPC& npc) {
    if (!npc.active || !npc.townNPC || NPC::TypeToDefaultHeadIndex(npc.type) < 1) {
        return;
    }
    if (npc.homeless != npc.oldHomeless || npc.homeTileX != npc.oldHomeTileX || npc.homeTileY != npc.oldHomeTileY) {
        Send(NetMessage::ResidentHome{
            .resident = npc.whoAmI,
            .room = {npc.homeTileX, npc.homeTileY},
            .change = static_cast<NetMessage::HomeChange>(WorldGen::TownManager.GetHouseholdStatus(npc))});
    }
    npc.oldHomeless = npc.homeless;
    npc.oldHomeTileX = npc.homeTileX;
    npc.oldHomeTileY = npc.homeTileY;
}

/// A resident who has been put back in its house is shown there at once.
bool HasJustArrived(const NPC& npc) {
    const Vector2 home{ToFloat(npc.homeTileX * kTileSize + 8 - npc.width / 2),
                       npc.homeTileY * kTileSize - npc.height - 0.1f};
    return npc.townNPC && ((npc.position - home).Length() < 1 || ActivityOf(npc) == TownActivity::Shimmering);
}

bool IsSmoothed(const NPC& npc) {
    if (Main::NetHost() || NPC::offSetDelayTime >= 1 || Main::multiplayerNPCSmoothingRange <= 0) {
        return false;
    }
    const bool exemptByStyle = npc.aiStyle >= 0 && npc.aiStyle < NPCID::Sets::NoMultiplayerSmoothingByAI.Length() &&
                               NPCID::Sets::NoMultiplayerSmoothingByAI[npc.aiStyle];
    return !exemptByStyle && !NPCID::Sets::NoMultiplayerSmoothingByType[npc.type] && !HasJustArrived(npc);
}

} // namespace

void DecayNetOffset(NPC& npc) {
    if (npc.netOffset == Vector2() || !IsSmoothed(npc)) {
        npc.netOffset = {};
        return;
    }
    const float range = ToFloat(Main::multiplayerNPCSmoothingRange);
    const float length = Min(npc.netOffset.Length(), range);
    const float step = 2 * length / range + 2;
    const float remaining = length - step;
    npc.netOffset = remaining < step ? Vector2() : npc.netOffset.SafeNormalize({}) * remaining;
}

void UpdateNetworkCode(NPC& npc) {
    npc.netUpdate |= !npc.active;
    if (Main::NetHost()) {
        StreamToNearbyPlayers(npc);
        SendChanges(npc);
        SendChangeOfHome(npc);
    }
}

void NPC::TrySyncingUniqueTownNPCData(int npcIndex) {
    if (Main::NetClientOnly() && isLikeATownNPC() && std::exchange(needsUniqueInfoUpdate, false)) {
        NetMessage::SendData(MessageID::UniqueTownNPCInfoSyncRequest, -1, -1, {}, npcIndex);
    }
}

void NPC::ResetNetOffsets() {
    offSetDelayTime = 180;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        Main::npc[slot].netOffset = {};
    }
}

} // namespace sod
