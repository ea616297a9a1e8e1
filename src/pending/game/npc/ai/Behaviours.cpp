/*
 * Gives three NPC AI routines one shared body, StandStill(), which slows the creature to rest.
 */
#include "game/npc/ai/Behaviours.h"

#include "pending/game/npc/ai/StandStill.h"

namespace sod {

void AI_120_HallowBoss(NPC& npc) {
    // StandStill()'s default source location is evaluated at this call, so Pending() is told of
    // this function and not of the helper; passing the call through another wrapper would lose
    // that.
    StandStill(npc);
}

void AI_121_QueenSlime(NPC& npc) {
    StandStill(npc);
}

void AI_123_Ruruzediv(NPC& npc) {
    StandStill(npc);
}

} // namespace sod
