/*
 * Returns a value-initialised Color for queen slime dust, the same on every call.
 */
#include "game/npc/NPC.h"

namespace sod {

Color NPC::AI_121_QueenSlime_GetDustColor() {
    Pending();
    return {};
}

} // namespace sod
