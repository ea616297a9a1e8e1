/*
 * Refuses the Big Mimic summon check for every position and player, and spawns no smoke.
 */
#include "game/npc/NPC.h"

namespace sod {

bool NPC::BigMimicSummonCheck(int, int, Player&) {
    Pending();
    return false;
}

void NPC::BigMimicSpawnSmoke() {
    Pending();
}

} // namespace sod
