/*
 * Answers false to both enrage questions and to the phase-two question, so callers see a calm boss
 * in its first phase.
 */
#include "game/npc/NPC.h"

namespace sod {

bool NPC::ShouldEmpressBeEnraged() {
    Pending();
    return false;
}

bool NPC::AI_120_HallowBoss_IsGenuinelyEnraged() const {
    Pending();
    return false;
}

bool NPC::AI_120_HallowBoss_IsInPhase2() const {
    Pending();
    return false;
}

} // namespace sod
