/*
 * The fighter routine calls Pending(), and the despawn query answers false for every input.
 */
#include "npc/ai/fighters/Fighters.h"
#include "npc/NPC.h"

namespace sod {

void AI_003_Fighters(NPC&) {
    Pending();
}

bool NPC::DespawnEncouragement_AIStyle3_Fighters_NotDiscouraged(int, Vector2, const NPC*) {
    Pending();
    return false;
}

} // namespace sod
