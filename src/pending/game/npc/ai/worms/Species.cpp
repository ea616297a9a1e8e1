/*
 * Provides per-species worm hooks that leave the pace and target vector they are given unchanged.
 */
#include "game/npc/ai/worms/Species.h"

namespace sod::Worms {

void BeginCommonWorm(NPC& npc) {
    Pending();
    // Zero alpha makes the worm fully visible, undoing a transparent start.
    npc.alpha = 0;
}

void AnimateSpecies(NPC&) {
    Pending();
}

void AdjustHunt(NPC&, Pace&, Vector2&) {
    Pending();
}

bool SteerSerpent(NPC&, Vector2, float, Pace) {
    Pending();
    // False on every call, with the NPC's velocity left alone.
    return false;
}

} // namespace sod::Worms
