/*
 * Assigns an NPC's identity from a net id.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::SetDefaults(int Type, NPCSpawnParams) {
    Pending();
    // type takes the converted id while netID keeps the raw one, so the two can differ.
    type = NPCID::FromNetId(Type);
    netID = Type;
    active = true;
}

void NPC::SetDefaultsKeepPlayerInteraction(int) {
    Pending();
}

void NPC::SetNetShimmerEffect() {
    Pending();
}

void NPC::SetWorldSpecificMonstersByWorldID() {
    Pending();
}

} // namespace sod
