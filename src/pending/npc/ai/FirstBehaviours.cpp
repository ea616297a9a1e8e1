/*
 * Six behaviour functions that each pass their NPC by reference to StandStill, so a change to that
 * helper affects all of these behaviours at once.
 */
#include "npc/ai/Behaviours.h"

#include "pending/npc/ai/StandStill.h"

namespace sod {

void AI_001_Slimes(NPC& npc) {
    StandStill(npc);
}

void AI_002_FloatingEye(NPC& npc) {
    StandStill(npc);
}

void AI_003_Fighters(NPC& npc) {
    StandStill(npc);
}

void AI_004_EyeBoss(NPC& npc) {
    StandStill(npc);
}

void AI_014_Bats(NPC& npc) {
    StandStill(npc);
}

void AI_015_KingSlime(NPC& npc) {
    StandStill(npc);
}

} // namespace sod
