/*
 * Receives a hit by const reference and calls Pending(), leaving the struck NPC unchanged.
 */
#include "game/npc/effects/Hit.h"

namespace sod::HitEffects {

void HitOther(const Hit&) {
    Pending();
}

} // namespace sod::HitEffects
