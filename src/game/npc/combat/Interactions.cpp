// Which players have fought a creature, and so share in its loot.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/state/FrameState.h"

namespace sod {
namespace {

/// A run of types that make up one boss: to hit one is to fight them all.
struct BossParts {
    int first;
    int last;
};

// A hit on any type within a run credits the player on all living parts of that run, so it does
// not matter which part dies last.
constexpr BossParts kBosses[] = {
    {NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail},
    {NPCID::TheDestroyer, NPCID::TheDestroyerTail},
    {NPCID::SkeletronHead, NPCID::SkeletronHand},
    {NPCID::WallofFlesh, NPCID::WallofFleshEye},
    {NPCID::ZirarozodUdore, NPCID::PrimeLaser},
    {NPCID::Golem, NPCID::GolemHeadFree},
    {NPCID::Zazirurad, NPCID::Doderevudi},
};

/// A part that keeps the slot of its own body.
struct Attachment {
    int part;
    // Reads the body's slot out of the part's own state. It is a float there, and may be out of
    // date.
    float (*bodySlot)(const NPC& part);
    int body;
};

float CoreSlot(const NPC& part) {
    return MoonPartView{part}.coreSlot();
}

float VehicleSlot(const NPC& gun) {
    return SaucerGunView{gun}.vehicleSlot();
}

constexpr Attachment kAttachments[] = {
    {NPCID::MoonLordHead, CoreSlot, NPCID::MoonLordCore},
    {NPCID::MoonLordHand, CoreSlot, NPCID::MoonLordCore},
    {NPCID::MartianSaucerTurret, VehicleSlot, NPCID::MartianSaucerCore},
    {NPCID::MartianSaucerCannon, VehicleSlot, NPCID::MartianSaucerCore},
    {NPCID::PirateShipCannon, VehicleSlot, NPCID::PirateShip},
};

// Uses `ApplyInteraction` and not `PlayerInteraction`, which would come back here for each part
// without end.
void CreditAllParts(const BossParts& boss, int player) {
    for (NPC& part : ActiveNPCs()) {
        if (IsBetween(part.type, boss.first, boss.last)) {
            part.ApplyInteraction(player);
        }
    }
}

void CreditBody(int slot, int bodyType, int player) {
    // The body may be gone and its slot taken by something else, so range, life and type are all
    // checked before the credit is given.
    if (slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active && Main::npc[slot].type == bodyType) {
        Main::npc[slot].ApplyInteraction(player);
    }
}

} // namespace

void NPC::PlayerInteraction(int player) {
    // Saves the sweep over all creatures while the same player keeps striking. A blow by another
    // player changes `lastInteraction` and lets the next one through.
    if (LifeHolder(*this).lastInteraction == player) {
        return;
    }
    for (const BossParts& parts : kBosses) {
        if (IsBetween(type, parts.first, parts.last)) {
            CreditAllParts(parts, player);
        }
    }
    for (const Attachment& attachment : kAttachments) {
        if (type == attachment.part) {
            CreditBody(ToInt(attachment.bodySlot(*this)), attachment.body, player);
        }
    }
    // Covers the creatures in neither table; for the others it only repeats a mark.
    ApplyInteraction(player);
}

void NPC::ApplyInteraction(int player) {
    // Parts that share one life also share one record, which is kept where the life is.
    NPC& holder = LifeHolder(*this);
    holder.playerInteraction[player] = true;
    // Higher slots are marked as having fought, but never become the last player to strike.
    if (player < Main::maxPlayers) {
        holder.lastInteraction = player;
    }
}

bool NPC::AnyInteractions() const {
    // Without a network, every player is one of this device's users.
    const int players = Main::netMode == Main::kSinglePlayer ? Main::maxPlayers : Main::maxActivePlayers;
    return std::any_of(playerInteraction.begin(), playerInteraction.begin() + players, std::identity());
}

bool NPC::GetWereThereAnyInteractions() const {
    return LifeHolder(*this).AnyInteractions();
}

void NPC::CopyInteractions(const NPC& npc) {
    // Writes to this very creature, not to its life holder.
    playerInteraction = npc.playerInteraction;
    lastInteraction = npc.lastInteraction;
}

} // namespace sod
