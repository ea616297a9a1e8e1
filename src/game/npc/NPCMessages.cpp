#include "game/npc/NPCMessages.h"

#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Creatures.h"
#include "game/world/WorldEvents.h"

namespace sod::NPCMessages {
namespace {

/// The slots in which some client has a creature.
Array<bool, Main::maxNPCs + 1> knownAlive{};

} // namespace

void SyncNow(int slot) {
    if (Main::NetHost() && slot < Main::maxNPCs) {
        NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
    }
}

void NoteTold(int slot, bool active) {
    knownAlive[slot] = active;
}

void TellIfGone(int slot) {
    if (knownAlive[slot] && !Main::npc[slot].active) {
        SyncNow(slot);
    }
}

void SyncBuffs(const NPC& npc) {
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::NPCBuffs, -1, -1, {}, npc.whoAmI);
    }
}

double StrikeAndShare(NPC& npc, int damage, float knockBack, int hitDirection) {
    const double dealt = npc.StrikeNPCNoInteraction(damage, knockBack, hitDirection);
    if (Main::netMode != Main::kSinglePlayer) {
        Send(NetMessage::Strike{
            .creature = npc.whoAmI, .damage = damage, .knockBack = knockBack, .direction = hitDirection});
    }
    return dealt;
}

void Destroy(NPC& npc, int hitDirection) {
    constexpr int kDamage = 9999;
    if (Main::NetHost()) {
        StrikeAndShare(npc, kDamage, 0, hitDirection);
    } else {
        npc.StrikeNPCNoInteraction(kDamage, 0, hitDirection);
    }
}

void ShareVanishing(const NPC& npc) {
    if (Main::NetHost()) {
        Send(NetMessage::Strike{.creature = npc.whoAmI, .damage = -1});
    }
}

void RemoveEverywhere(NPC& npc) {
    npc.active = false;
    if (Main::NetHost()) {
        npc.life = 0;
        npc.netSkip = -1;
        SyncNow(npc.whoAmI);
    }
}

void AnnounceAwoken(const NetworkText& name) {
    Main::Announce(NetworkText::FromKey("Announcement.HasAwoken", name), Main::kInvasionAnnouncement);
}

} // namespace sod::NPCMessages
