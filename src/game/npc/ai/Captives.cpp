// Those who wait somewhere in the world, bound or asleep, until a player talks to them.
#include "base/utils/AnyOf.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Holds bound or sleeping townsfolk until the host sees a player talking to one, then turns that
// NPC into the resident paired with it in a table and hands the open conversation over. Awake
// captives face the closest target and slow down; sleepers keep their facing and float up when in
// water. Freeing comes first in the tick, so the code after it already sees the resident's type.
struct Rescue {
    int type;
    int resident;
};

constexpr Rescue kRescues[] = {
    {NPCID::GolferRescue, NPCID::Golfer},
    {NPCID::BoundGoblin, NPCID::GoblinTinkerer},
    {NPCID::BoundWizard, NPCID::Wizard},
    {NPCID::BoundMechanic, NPCID::Mechanic},
    {NPCID::WebbedStylist, NPCID::Stylist},
    {NPCID::SleepingAngler, NPCID::Angler},
    {NPCID::BartenderUnconscious, NPCID::SiegeBartender},
};

/// The conversation goes on with the resident.
void Free(NPC& npc, int playerID, int npcType) {
    // The change of type must come first, so that the chat is registered for the resident rather
    // than the captive.
    npc.Transform(npcType);
    Main::BestiaryTracker.Chats.RegisterChatStartWith(npc);
    Main::player[playerID].SetTalkNPC(npc.whoAmI);
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::SyncTalkNPC, -1, -1, {}, playerID);
    }
}

void ListenForRescuers(NPC& npc) {
    for (int slot = 0; Main::LogicHost() && slot < Main::maxActivePlayers; slot++) {
        // Looked up anew for each slot: once Free has changed the type no row matches, so a second
        // player talking in the same tick does not free it again.
        const Rescue* rescue = FindRow(kRescues, npc.type);
        const Player& player = Main::player[slot];
        if (rescue != nullptr && player.active && player.talkNPC == npc.whoAmI) {
            Free(npc, slot, rescue->resident);
        }
    }
}

bool IsAfloat(const NPC& npc) {
    return npc.wet || Main::tile(ToInt(npc.Center().X / 16), ToInt(npc.position.Y - 4) / 16).liquid() > 0;
}

/// Bobs on the water, and the sleeping boy drifts inland while the way is clear.
void Drift(NPC& npc) {
    constexpr int kLookout = 12;
    npc.velocity.Y = -0.4f;
    const int inland = npc.Center().X / kTileSize > ToFloat(Main::maxTilesX / 2) ? -1 : 1;
    const Point cell = CenterTile(npc);
    // Only the angler may drift; for the other sleeper this is false from the start, so it just
    // brakes while it rises.
    bool isClear = npc.type == NPCID::SleepingAngler;
    for (int step = 0; step < kLookout; step++) {
        isClear = isClear && !WorldGen::SolidTile(cell.X + step * inland, cell.Y);
    }
    if (!isClear) {
        Brake(npc.velocity.X, 0.99f, 0.01f);
        return;
    }
    npc.velocity.X += 0.01f * inland;
    // Holds the drift near 0.2: a speed of 0.2 grows to 0.21 and is cut to 0.1995.
    if (Abs(npc.velocity.X) > 0.2f) {
        npc.velocity.X *= 0.95f;
    }
}

} // namespace

void AI_000_Captives(NPC& npc) {
    ListenForRescuers(npc);
    const bool isAsleep = IsAnyOf(npc.type, {NPCID::SleepingAngler, NPCID::BartenderUnconscious});
    if (!isAsleep) {
        npc.TargetClosest();
        npc.spriteDirection = npc.direction;
    }
    if (isAsleep && IsAfloat(npc)) {
        Drift(npc);
    } else {
        Brake(npc.velocity.X, 0.93f);
    }
}

} // namespace sod
