/*
 * The query returns false, not discouraged, for every input.
 */
#include "npc/NPC.h"

namespace sod {

bool NPC::DespawnEncouragement_AIStyle2_FloatingEye_IsDiscouraged(int, Vector2, int) {
    Pending();
    return false;
}

} // namespace sod
